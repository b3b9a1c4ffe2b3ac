/*
 * Gathers the seed, endpoints and console actions for door-to-door delivery into one Feature
 * value, which declares no tables of its own.
 */
import type { Feature } from '../../feature'
import { cancelChargeEndpoint } from './cancelCharge'
import { doorToDoorActions } from './console'
import { demoDoorToDoorListing } from './demoDoorToDoorListing'
import { listingSettingsEndpoints } from './listingSettings'

export const doorToDoor: Feature = {
  seeds: [demoDoorToDoorListing],
  endpoints: [cancelChargeEndpoint, ...listingSettingsEndpoints],
  consoleActions: doorToDoorActions,
}
