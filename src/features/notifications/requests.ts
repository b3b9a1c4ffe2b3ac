import { rowsOf } from '@/core/api/answer'
import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'

export const getNotifications = post(authApi.NOTIFICATION_LIST, { read: (rows) => rowsOf(rows).map(textFields) })

export const addUnregisteredUser = post(authApi.UNREGISTERED_USER, { background: true, repeats: false })
/** Sends the user's pushes to this device, or to none. */
export const updateFcmToken = post(authApi.UPDATE_FCM_TOKEN, { background: true, repeats: false })
