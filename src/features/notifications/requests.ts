import { authApi } from '@/core/endpoints'
import { post } from '@/core/post'

export const addUnregisteredUser = post<unknown>(authApi.UNREGISTERED_USER)
export const updateFcmToken = post<unknown>(authApi.UPDATE_FCM_TOKEN, { label: 'FCM_TOKEN' })
