/*
 * Gathers what belongs to a product's page into one feature for the server: its tables, demo data,
 * endpoints and the console's list of reported listings. A new endpoint of the page is reachable
 * once it is in this list.
 */
import type { Feature } from '../../feature'
import { demoReviews, demoWishlist } from './demoPage'
import { ownListingEndpoints } from './ownListing'
import { reportedListings, reportEndpoints } from './reports'
import { reviewEndpoints } from './reviews'
import { productPageTables } from './tables'
import { viewEndpoints } from './views'
import { wishlistEndpoints } from './wishlist'

export const productPage: Feature = {
  tables: productPageTables,
  seeds: [demoReviews, demoWishlist],
  endpoints: [...reviewEndpoints, ...wishlistEndpoints, ...viewEndpoints, ...reportEndpoints, ...ownListingEndpoints],
  consoleLists: [reportedListings],
}
