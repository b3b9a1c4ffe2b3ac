import type { Feature } from '../../feature'
import { orderDetailsEndpoint } from './orderRecord'
import { orderTables } from './tables'

export const orders: Feature = {
  tables: [orderTables],
  seeds: [],
  endpoints: [orderDetailsEndpoint],
  consoleActions: [],
}
