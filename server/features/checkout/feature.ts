/*
 * Bundles the order endpoint and the promo code endpoints into one feature.
 */
import type { Feature } from '../../feature'
import { promoEndpoints } from '../product/promoCodes'
import { orderEndpoint } from './orderEndpoint'

export const checkout: Feature = {
  endpoints: [orderEndpoint, ...promoEndpoints],
}
