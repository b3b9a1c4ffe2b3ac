import { helperOption } from '@/features/delivery/rules/helpers'
import { restoredOptions } from '@/features/delivery/rules/options'
import type { DeliveryOption, DoorToDoor } from '@/features/delivery/types'
import type { BuyerDraft } from '../types'

/** An earlier request as a draft, without its times and its charge. */
export const draftFrom = (earlier: DoorToDoor, catalogue: DeliveryOption[], D2DStateId: string): BuyerDraft => ({
  D2DZipcode: earlier.d2d_buyer_zipcode,
  D2DZipcodeVerified: true,
  D2DStateId,
  D2DAddress: earlier.d2d_address,
  D2DAddressPlaceId: earlier.d2d_place_id,
  D2DAppartment: earlier.dropoff_apartment_no,
  D2Dmobile: earlier.buyer_mobile,
  D2DSelectedOptions: restoredOptions(catalogue, earlier.options),
  D2DDescribe: earlier.d2d_describe,
  D2DHelperOption: helperOption(earlier.d2d_helper_option),
  items: earlier.items,
  times: [],
  D2DCharges: null,
})
