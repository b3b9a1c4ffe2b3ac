import type { Feature } from '../../feature'
import { cancelChargeEndpoints } from './cancelCharge'
import { demoDoorToDoorListing } from './demoDoorToDoorListing'
import { listingSettingsEndpoints } from './listingSettings'

export const doorToDoor: Feature = {
  seeds: [demoDoorToDoorListing],
  endpoints: [...cancelChargeEndpoints, ...listingSettingsEndpoints],
}
