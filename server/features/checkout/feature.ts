import type { Feature } from '../../feature'
import { promoEndpoints } from '../product/promoCodes'
import { editOrderEndpoint } from './editOrder'
import { orderEndpoint } from './orderEndpoint'

export const checkout: Feature = {
  endpoints: [orderEndpoint, editOrderEndpoint, ...promoEndpoints],
}
