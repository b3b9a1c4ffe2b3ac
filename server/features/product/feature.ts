import type { Feature } from '../../feature'
import { demoProducts } from './demoProducts'
import { productEndpoints } from './products'
import { productTables } from './tables'

export const product: Feature = {
  tables: productTables,
  seeds: [demoProducts],
  endpoints: productEndpoints,
}
