import type { Feature } from '../../feature'
import { addressEndpoints } from './addresses'
import { rateEndpoints } from './rates'
import { shopEndpoints } from './shops'
import { shippingTables } from './tables'

export const shipping: Feature = {
  tables: shippingTables,
  endpoints: [...addressEndpoints, ...rateEndpoints, ...shopEndpoints],
}
