import type { Feature } from '../../feature'
import { commissionEndpoints } from './commission'
import { demoNotifications } from './demoNotifications'
import { demoProducts } from './demoProducts'
import { recordEndpoints } from './productRecord'
import { productTables } from './tables'

export const product: Feature = {
  tables: productTables,
  seeds: [demoProducts, demoNotifications],
  endpoints: [...recordEndpoints, ...commissionEndpoints],
}
