import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const addUnregisteredUser = post(authApi.UNREGISTERED_USER)
export const updateFcmToken = post(authApi.UPDATE_FCM_TOKEN, { label: 'FCM_TOKEN' })
