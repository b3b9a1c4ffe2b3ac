import type { Feature } from '../../feature'
import { demoVendors } from './demoVendors'
import { deliveryTables } from './tables'

export const delivery: Feature = {
  tables: deliveryTables,
  seeds: [demoVendors],
}
