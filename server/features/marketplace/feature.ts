import type { Feature } from '../../feature'
import { categoryEndpoints } from './categories'
import { demoAds } from './demoAds'
import { listingLimitEndpoint } from './listingLimit'
import { productListEndpoints } from './productLists'
import { marketplaceTables } from './tables'

export const marketplace: Feature = {
  tables: marketplaceTables,
  seeds: [demoAds],
  endpoints: [...categoryEndpoints, listingLimitEndpoint, ...productListEndpoints],
}
