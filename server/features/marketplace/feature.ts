/*
 * Bundles what the marketplace adds to the server into one Feature value: its tables, two seeds of
 * demo records and a flat list of endpoints from four modules.
 */
import type { Feature } from '../../feature'
import { categoryEndpoints } from './categories'
import { demoAds } from './demoAds'
import { listingLimitEndpoint } from './listingLimit'
import { productListEndpoints } from './productLists'
import { demoSlides, slideEndpoints } from './slides'
import { marketplaceTables } from './tables'

export const marketplace: Feature = {
  tables: marketplaceTables,
  seeds: [demoAds, demoSlides],
  endpoints: [...categoryEndpoints, listingLimitEndpoint, ...productListEndpoints, ...slideEndpoints],
}
