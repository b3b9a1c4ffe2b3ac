import type { Feature } from '../../feature'
import { commissionEndpoints } from './commission'
import { demoVideoListing } from './demo/demoVideoListing'
import { demoNotifications } from './demoNotifications'
import { demoDetails } from './demo/demoDetails'
import { demoTheosListings } from './demo/demoTheosListings'
import { demoProducts } from './demoProducts'
import { recordEndpoints } from './productRecord'
import { productTables } from './tables'

export const product: Feature = {
  tables: productTables,
  seeds: [demoProducts, demoDetails, demoTheosListings, demoVideoListing, demoNotifications],
  endpoints: [...recordEndpoints, ...commissionEndpoints],
}
