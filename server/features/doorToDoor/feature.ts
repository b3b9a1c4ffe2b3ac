import type { Feature } from '../../feature'
import { cancelChargeEndpoints } from './cancelCharge'
import { demoDoorToDoorListing } from './demoDoorToDoorListing'

export const doorToDoor: Feature = {
  seeds: [demoDoorToDoorListing],
  endpoints: cancelChargeEndpoints,
}
