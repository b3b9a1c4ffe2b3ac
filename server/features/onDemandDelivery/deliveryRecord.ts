/*
 * Describes one on-demand delivery to its booker, put together from the order, the delivery, the
 * driver and the log. `ownBooking` decides who may see or cancel it and is shared with the
 * cancelling endpoint. `deliveryRecord` checks no caller, so it must be given an order that was
 * looked up for them or has just been made by them.
 */
import { OnDemandDeliveryAPI } from '@/core/api/endpoints'
import { withTax } from '@/features/onDemandDelivery/rules/deliveryMoney'
import type { DeliveryOrderRecord } from '@/features/onDemandDelivery/types'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import { readMarkers } from '@/features/orderRecord/rules/reviewMarkers'
import { twoDecimals } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import { signedIn, type SignedInContext } from '../../api/endpoints'
import { id } from '../../api/fields'
import type { Database } from '../../storage/database'
import { findDelivery } from '../delivery/deliveries'
import { itemRecords } from '../delivery/doorToDoorDetail'
import { driverDetail } from '../delivery/drivers'
import { logOf } from '../orders/orderRecord'
import { hasBeenIn, noSuchOrder, ownOrder, type StoredOrder } from '../orders/orders'
import { qrPicture } from '../orders/qrPicture'
import { attemptOf } from '../payments/paying'

/** A delivery that the caller has booked. Those of others are like missing ones. */
export function ownBooking(context: SignedInContext<{ delivery_order_id: typeof id }>) {
  const { order } = ownOrder(context, context.fields.delivery_order_id)
  // An order of the caller's that is no on-demand delivery is refused like a missing one. Without
  // this, the endpoints here would read or cancel ordinary orders.
  if (!isOnDemand(order)) throw noSuchOrder()
  return order
}

/**
 * Amounts are stored in cents and leave as text. The cancellation fee is stored without tax and
 * gets it here, by the same sum that `cancelBooking` holds against the agreed fee, so the amount
 * shown is the one to send back.
 */
export function deliveryRecord(db: Database, order: StoredOrder): DeliveryOrderRecord {
  // Throws if the order has no delivery. The two ends are taken out of the rest because their
  // fields get the prefixes `pickup_` and `dropoff_` in the answer.
  const { pickup, dropoff, ...delivery } = findDelivery(db, order.delivery_id)!
  const { order_no, order_status, create_at, buyer_id, tax, buyer_code, lock_extracharge } = order
  // Asks whether the order has ever been in this status, not whether it is now, so the code stays
  // readable in the later ones.
  const hasSetOut = hasBeenIn(db, order, ORDER_STATUS_NAME.DRIVER_ON_THE_WAY_TO_PICKUP)
  // The empty text also empties `dropoff_qrcode` below, since `&&` hands it on. A picture made
  // regardless would give the code away early. `buyer_code`, for the pick-up, is told from the
  // start.
  const seller_code = hasSetOut ? order.seller_code : ''
  return {
    order_no,
    order_status,
    create_at,
    buyer_id,
    tax,
    lock_extracharge,
    ...readMarkers(order),
    delivery_order_id: order.order_id,
    attempt_id: attemptOf(db, buyer_id, order.order_id),
    user_id: buyer_id,
    pickup_address: pickup.address,
    pickup_address_place_id: pickup.place_id,
    pickup_apartment_no: pickup.apartment_no,
    pickup_zipcode: pickup.zipcode,
    pickup_description: pickup.description,
    pickup_options: JSON.stringify(pickup.options),
    dropoff_address: dropoff.address,
    dropoff_address_place_id: dropoff.place_id,
    dropoff_apartment_no: dropoff.apartment_no,
    dropoff_zipcode: dropoff.zipcode,
    dropoff_description: dropoff.description,
    dropoff_options: JSON.stringify(dropoff.options),
    dropoff_email: '',
    mobile_number: delivery.buyer_mobile,
    helper_option: delivery.helper_option,
    helpers: delivery.helpers,
    miles: delivery.miles,
    delivery_date_time: JSON.stringify(delivery.chosen_time),
    items: itemRecords(delivery.items),
    delivery_charge: amountText(delivery.charge_cents),
    pay_amount: amountText(order.pay_amount),
    delivery_cancel_fee: twoDecimals(withTax(amountText(delivery.delivery_cancel_fee), order)),
    refund_amount: amountText(order.refund_amount),
    buyer_tip_amount: amountText(order.buyer_tip),
    driverDetail: driverDetail(db, order.delivery_id),
    orderLog: logOf(db, order),
    buyer_code,
    pickup_qrcode: qrPicture(buyer_code),
    seller_code,
    dropoff_qrcode: seller_code && qrPicture(seller_code),
  }
}

/**
 * The booking is looked up first, so a stranger's id is refused before any of the record is read.
 */
export const deliveryRecordEndpoint = signedIn(
  OnDemandDeliveryAPI.ODD_ORDER_DETAILS,
  { delivery_order_id: id },
  (context) => deliveryRecord(context.db, ownBooking(context)),
)
