import type { PickUp } from './types'

/** What a save tells of the pick-up, if the listing is delivered door to door. */
export const doorToDoorFields = (pickUp: PickUp) => ({
  d2d_address: pickUp.D2DAddress,
  d2d_apartment_no: pickUp.D2DAppartment,
  d2d_place_id: pickUp.D2DAddressPlaceId,
  d2d_options: JSON.stringify(pickUp.D2DSelectedOptions ?? []),
  d2d_preferred_timing: pickUp.D2DPreferredTiming,
  d2d_description: pickUp.D2DDescribe,
})
