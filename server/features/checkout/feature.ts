import type { Feature } from '../../feature'
import { promoEndpoints } from './promoCodes'

export const checkout: Feature = {
  endpoints: promoEndpoints,
}
