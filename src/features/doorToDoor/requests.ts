import { OrdersApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { ExtraChargeRecord } from './types'

/** Either the delivery of an order, or an on-demand delivery. */
type Delivery =
  { order_id: string; delivery_order_id?: undefined } | { delivery_order_id: string; order_id?: undefined }

/** `type` is "2" for the seller, and "3" for the buyer or the customer of an on-demand delivery. */
export const getD2DExtraCharges = post<{ extra_charge: ExtraChargeRecord[] }, Delivery & { type: '2' | '3' }>(
  OrdersApi.EXTRA_CHARGES_D2D,
)

type Zipcodes = { seller_zipcode: string; buyer_zipcode?: string }

const checkZipcodes = post<{ valid: string }, Zipcodes & { type: '0' | '1' }>(
  VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE,
)

/** Checks that door-to-door delivery covers the given zip codes. `valid` is "1" if it does. */
export const verifyZipcodeVicinoraDoorToDoor = (zipcodes: Zipcodes) =>
  checkZipcodes({ ...zipcodes, type: zipcodes.buyer_zipcode === undefined ? '1' : '0' })

/** The fee for cancelling a delivery that cost `pay_amount`. */
export const getD2DCancelCharge = post<{ cancel_charges: string }, Delivery & { pay_amount: string }>(
  VicinoraDoorToDoor.CANCEL_CHARGES_D2D,
)
