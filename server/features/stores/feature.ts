/*
 * Bundles the seeds and endpoints for finding, saving and rating sellers into one feature;
 * `savedEndpoints` is a list, so it is spread among the single ones.
 */
import type { Feature } from '../../feature'
import { pageAds } from './demoAds'
import { demoTabItems } from './demoTabItems'
import { sellerProductsEndpoint } from './products'
import { ratingEndpoint } from './ratings'
import { savedEndpoints } from './saved'
import { searchEndpoint } from './search'
import { tabItemsEndpoint } from './tabItems'

export const stores: Feature = {
  seeds: [pageAds, demoTabItems],
  endpoints: [searchEndpoint, ...savedEndpoints, sellerProductsEndpoint, ratingEndpoint, tabItemsEndpoint],
}
