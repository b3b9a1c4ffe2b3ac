import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const addUnregisteredUser = post(authApi.UNREGISTERED_USER, { background: true })
export const updateFcmToken = post(authApi.UPDATE_FCM_TOKEN, { background: true })
