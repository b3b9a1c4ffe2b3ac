import type { Feature } from '../../feature'
import { cancelChargeEndpoint } from './cancelCharge'
import { demoDoorToDoorListing } from './demoDoorToDoorListing'
import { listingSettingsEndpoints } from './listingSettings'

export const doorToDoor: Feature = {
  seeds: [demoDoorToDoorListing],
  endpoints: [cancelChargeEndpoint, ...listingSettingsEndpoints],
}
