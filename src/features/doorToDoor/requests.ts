import { OrdersApi, VicinoraDoorToDoor } from '@/core/endpoints'
import { post } from '@/core/post'
import type { ExtraChargeRecord } from './types'

/** The delivery of an order, or one that was ordered by itself; never both. */
type Delivery =
  { order_id: string; delivery_order_id?: undefined } | { delivery_order_id: string; order_id?: undefined }

/** `type` tells who asks: "2" the seller, "3" the buyer or whoever ordered the delivery. */
export const getD2DExtraCharges = post<{ extra_charge: ExtraChargeRecord[] }, Delivery & { type: '2' | '3' }>(
  OrdersApi.EXTRA_CHARGES_D2D,
)

type Zipcodes = { seller_zipcode: string; buyer_zipcode?: string }

const checkZipcodes = post<{ valid: string }, Zipcodes & { type: '0' | '1' }>(
  VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE,
)

/** Whether drivers come to the seller, and to the buyer where there is one: `valid` is then "1". */
export const verifyZipcodeVicinoraDoorToDoor = (zipcodes: Zipcodes) =>
  checkZipcodes({ ...zipcodes, type: zipcodes.buyer_zipcode === undefined ? '1' : '0' })

/** What it costs to call off a delivery that was paid with `pay_amount`. */
export const getD2DCancelCharge = post<{ cancel_charges: string }, Delivery & { pay_amount: string }>(
  VicinoraDoorToDoor.CANCEL_CHARGES_D2D,
)
