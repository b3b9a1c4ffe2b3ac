import { addressLine } from '@/features/delivery/rules/addresses'
import { driverText } from '@/features/delivery/rules/driverText'
import { readSelection } from '@/features/delivery/rules/options'
import type { DeliveryBlock, DeliveryItem, DeliveryTiming, DriverRecord } from '@/features/delivery/types'
import { parseJSONSafely } from '@/toolkit/rules/json'
import type { DeliveryFields, DeliveryOrderRecord } from '../types'
import { isRefunded, isWaiting } from './bookingRules'

/** A delivery for `DeliveryDetails`, from its form before it is booked and from its record afterwards. */
export function deliveryBlocks(
  fields: DeliveryFields,
  items: readonly DeliveryItem[],
  driver: DriverRecord | '' = '',
): DeliveryBlock[] {
  const timing = parseJSONSafely<DeliveryTiming>(fields.delivery_date_time)
  const address = (end: 'pickup' | 'dropoff') =>
    addressLine(fields[`${end}_apartment_no`], fields[`${end}_address`], fields[`${end}_zipcode`])
  return [
    { title: 'Driver Details', text: driverText(driver || null) },
    { title: 'Pickup Address', text: address('pickup') },
    { title: 'Dropoff Address', text: address('dropoff') },
    { title: 'Dropoff Email', text: fields.dropoff_email },
    { title: 'Mobile', text: fields.mobile_number },
    { title: 'Delivery item(s)', items },
    { title: 'Pickup Options', options: readSelection(fields.pickup_options) },
    { title: 'Dropoff Options', options: readSelection(fields.dropoff_options) },
    { title: 'Pickup Describe', text: fields.pickup_description },
    { title: 'Dropoff Describe', text: fields.dropoff_description },
    { title: 'Delivery Time', timing: timing?.time ? (timing as DeliveryTiming) : null, timePattern: 'hh:mm A' },
    { title: 'Helper Request', text: fields.helper_option },
  ]
}

type Coded = Pick<DeliveryOrderRecord, 'order_status' | `${'buyer' | 'seller'}_code` | `${'pickup' | 'dropoff'}_qrcode`>

/** The codes that the driver is shown by now. The record's `buyer_code` is for the pick-up, its `seller_code` for the drop-off. */
export function codesOf({ order_status, buyer_code, pickup_qrcode, seller_code, dropoff_qrcode }: Coded) {
  if (isRefunded(order_status)) return []
  const pickUp = { label: 'Your Pickup QR code', title: 'Pickup Code', code: buyer_code, picture: pickup_qrcode }
  const dropOff = { label: 'Your DropOff QR code', title: 'Dropoff Code', code: seller_code, picture: dropoff_qrcode }
  return (isWaiting(order_status) ? [pickUp] : [pickUp, dropOff]).filter(({ code }) => code)
}
