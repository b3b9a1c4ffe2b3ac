import type { Feature } from '../../feature'
import { editOrderEndpoint } from './editOrder'
import { orderEndpoint } from './orderEndpoint'
import { promoEndpoints } from '../product/promoCodes'

export const checkout: Feature = {
  endpoints: [orderEndpoint, editOrderEndpoint, ...promoEndpoints],
}
