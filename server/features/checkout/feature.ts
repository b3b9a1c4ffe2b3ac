import type { Feature } from '../../feature'
import { orderEndpoint } from './orderEndpoint'
import { promoEndpoints } from '../product/promoCodes'

export const checkout: Feature = {
  endpoints: [orderEndpoint, ...promoEndpoints],
}
