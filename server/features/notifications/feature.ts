import type { Feature } from '../../feature'
import { demoNotifications } from './demoNotifications'
import { notificationEndpoints } from './notifications'
import { notificationTables } from './tables'

export const notifications: Feature = {
  tables: notificationTables,
  seeds: [demoNotifications],
  endpoints: notificationEndpoints,
}
