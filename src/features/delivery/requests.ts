import { OrdersApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { noReason } from '@/core/api/requestProblems'
import type { Zipcodes } from './types'

export const getD2DExtraCharges = post(OrdersApi.EXTRA_CHARGES_D2D)

const checkZipcodes = post(VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE)

/** Checks that door-to-door delivery covers the given zip codes. `valid` is "1" if it does. */
export const verifyZipcodeVicinoraDoorToDoor = (zipcodes: Zipcodes) =>
  checkZipcodes({ ...zipcodes, type: zipcodes.buyer_zipcode === undefined ? '1' : '0' })

/** The fee for cancelling a delivery that cost `pay_amount`. */
export const getD2DCancelCharge = post(VicinoraDoorToDoor.CANCEL_CHARGES_D2D, { defaultMessage: noReason })

/** The catalogue of what a driver can be told about an address. */
export const getDeliveryOptions = post(VicinoraDoorToDoor.VICINORA_DOOR_TO_DOOR_OPTIONS)

export const itemSearchAutocomplete = post(VicinoraDoorToDoor.ITEM_SEARCH_AUTOCOMPLETE)

export const fetchD2DCharges = post(VicinoraDoorToDoor.CALCULATE_CHARGES)
