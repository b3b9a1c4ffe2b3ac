import { rowsOf } from '@/core/api/answer'
import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'

export const getNotifications = post(authApi.NOTIFICATION_LIST, { read: (rows) => rowsOf(rows).map(textFields) })
