import type { Feature } from '../../feature'
import { commissionEndpoints } from './commission'
import { demoProducts } from './demoProducts'
import { recordEndpoints } from './productRecord'
import { productTables } from './tables'

export const product: Feature = {
  tables: productTables,
  seeds: [demoProducts],
  endpoints: [...recordEndpoints, ...commissionEndpoints],
}
