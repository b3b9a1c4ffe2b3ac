/*
 * Hands the notification table and endpoints to the server, and names the rows to erase by
 * user_id.
 */
import type { Feature } from '../../feature'
import { notificationEndpoints } from './notifications'
import { notificationTables } from './tables'

export const notifications: Feature = {
  tables: notificationTables,
  endpoints: notificationEndpoints,
  leaving: { erases: ['notification.user_id'] },
}
