/*
 * Gathers what the product modules export into the one object that describes this feature: tables,
 * demo seeds, endpoints, a console list and the rules for an account that leaves. Nothing runs
 * here; a new module takes effect for this feature once its export is added to the matching list.
 */
import type { Feature } from '../../feature'
import { commissionEndpoints } from './commission'
import { demoClearedHouses } from './demo/demoClearedHouses'
import { demoDetails } from './demo/demoDetails'
import { demoNotifications } from './demo/demoNotifications'
import { demoProducts } from './demo/demoProducts'
import { demoReviews } from './demo/demoReviews'
import { demoTheosListings } from './demo/demoTheosListings'
import { demoVideoListing } from './demo/demoVideoListing'
import { demoWishlist } from './demo/demoWishlist'
import { productLeaving } from './leaving'
import { ownListingEndpoints } from './page/ownListing'
import { reportedListings, reportEndpoints } from './page/reports'
import { reviewEndpoints } from './page/reviews'
import { productPageTables } from './page/tables'
import { viewEndpoints } from './page/views'
import { wishlistEndpoints } from './page/wishlist'
import { recordEndpoints } from './productRecord'
import { productTables } from './tables'

/**
 * Seeds name what they need in their own after lists: the wishlist and the notifications wait for
 * demoProducts. Each endpoint module exports an array, so these are spread into one flat list.
 */
export const product: Feature = {
  tables: [productTables, productPageTables],
  seeds: [
    demoProducts,
    demoClearedHouses,
    demoDetails,
    demoTheosListings,
    demoVideoListing,
    demoNotifications,
    demoReviews,
    demoWishlist,
  ],
  endpoints: [
    ...recordEndpoints,
    ...commissionEndpoints,
    ...reviewEndpoints,
    ...wishlistEndpoints,
    ...viewEndpoints,
    ...reportEndpoints,
    ...ownListingEndpoints,
  ],
  consoleLists: [reportedListings],
  leaving: productLeaving,
}
