/*
 * Takes a booking from the caller's fields to a paid order. `checkBooking` turns the fields into a
 * priced request, `book` stores that as a delivery with an order and has it charged, and the
 * endpoint answers with the delivery's record. How to charge is handed to `book` as a function, so
 * the demo data can take the same path with another way of paying.
 */
import { OnDemandDeliveryAPI } from '@/core/api/endpoints'
import { mobileRules } from '@/features/delivery/rules/addresses'
import { bookingIsOff, deliveryName, mostItems, onDemandHelpers } from '@/features/onDemandDelivery/rules/bookingRules'
import { deliveryMoney } from '@/features/onDemandDelivery/rules/deliveryMoney'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { wallClockText } from '@/toolkit/rules/dates'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { check } from '../../api/check'
import { json, text, unread } from '../../api/fields'
import type { Database } from '../../storage/database'
import { checkedDoor, checkedHelpers, checkedItems, checkedTimings } from '../delivery/checkRequest'
import { addDelivery, findDelivery, type DeliveryRequest } from '../delivery/deliveries'
import { priceRequest } from '../delivery/priceRequest'
import { itemList, itemPhotos, note, selection, timing } from '../delivery/requestFields'
import { salesTaxAt } from '../delivery/salesTax'
import { goingOrder, streetOf } from '../orders/goingOrder'
import { keepPayment } from '../orders/orderPayments'
import { addOrder, type StoredOrder } from '../orders/orders'
import { paying, type PayingContext } from '../payments/paying'
import { takePayment, type Bill, type Payment } from '../payments/takePayment'
import { settingsOf } from '../shell/settings'
import { deliveryRecord } from './deliveryRecord'

const bookingShape = {
  pickup_zipcode: text(10),
  pickup_address: text(300),
  pickup_address_place_id: text(500),
  pickup_apartment_no: text(50).or(''),
  pickup_description: note,
  pickup_options: selection,
  dropoff_zipcode: text(10),
  dropoff_address: text(300),
  dropoff_address_place_id: text(500),
  dropoff_apartment_no: text(50).or(''),
  dropoff_description: note,
  dropoff_options: selection,
  mobile_number: text(20).or(''),
  helper_option: text(100).or(''),
  items: itemList,
  'images[]': itemPhotos,
  delivery_date_time: json(timing).optional,
  // Way and price are worked out anew; `pay_amount` is compared with that.
  ...unread('miles', 'helpers', 'delivery_charge', 'tax', 'tax_amount', 'phase', 'buyer_id', 'dropoff_email'),
}

/**
 * Refuses before it prices anything if ordering as a whole or this kind of delivery is switched
 * off, or if the mobile number breaks its rules. What the caller says about miles, helpers, charge
 * and tax is left unread: the price comes from `priceRequest` alone.
 */
function checkBooking({ db, fields, user }: PayingContext<typeof bookingShape>) {
  const settings = settingsOf(db)
  if (settings.isOrderingOff || !settings.hasOnDemandDelivery) throw refuse(bookingIsOff)
  check(mobileRules(fields.mobile_number, 'mobile_number'))

  // Puts both ends through the same checks. The keys are built from the end's name, as in
  // `pickup_zipcode` and `dropoff_zipcode`, so the fields of `bookingShape` must keep these
  // prefixes.
  const door = (end: 'pickup' | 'dropoff') =>
    checkedDoor({
      zipcode: fields[`${end}_zipcode`],
      address: fields[`${end}_address`],
      place_id: fields[`${end}_address_place_id`],
      apartment_no: fields[`${end}_apartment_no`],
      description: fields[`${end}_description`],
      options: fields[`${end}_options`],
    })
  // The chosen time goes in as a list of one, or an empty list if none was sent; `book` takes the
  // first entry.
  return priceRequest(db, door('pickup'), {
    buyer_id: user.user_id,
    dropoff: door('dropoff'),
    buyer_mobile: fields.mobile_number,
    ...checkedHelpers(fields.helper_option, onDemandHelpers(settings)),
    items: checkedItems(fields.items, fields['images[]'], mostItems),
    timings: checkedTimings(db, fields.delivery_date_time ? [fields.delivery_date_time] : []),
  })
}

/** Turns a priced request into an order of its own, and has it paid. */
export function book(
  db: Database,
  request: DeliveryRequest,
  charge: (bill: Bill) => Payment | undefined,
  known: Partial<Pick<StoredOrder, 'order_id' | 'create_at'>> = {},
) {
  // The drop-off's zip code decides the tax. It is stored with the order, so that a later sum,
  // such as the cancellation fee with its tax, uses the same one.
  const tax = salesTaxAt(request.dropoff.zipcode)
  // Reckons in amounts written as text, which is why the cents are converted on the way in and the
  // results on the way out.
  const { total, taxAmount } = deliveryMoney({ delivery_charge: amountText(request.charge_cents), tax })
  // The order has to exist before the charge, because the bill names it in `paid_for` and the
  // payment is kept under it. `pay_amount` is the total with tax, and that is what the bill asks
  // for.
  const order = addOrder(db, {
    ...known,
    buyer_id: request.buyer_id,
    order_type: ORDER_TYPE.ON_DEMAND_DELIVERY_ONLY_FOR_REVIEW,
    delivery_id: addDelivery(db, request, { chosen_time: request.timings[0] }),
    tax,
    tax_amount: toCents(taxAmount),
    pay_amount: toCents(total),
  })
  const bill = { amount: order.pay_amount, name: deliveryName, type: 'delivery', paid_for: order.order_id }
  keepPayment(db, order, 'order', charge(bill))
  return order
}

export const bookingEndpoint = paying(
  OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY,
  bookingShape,
  (context) => {
    const order = book(context.db, checkBooking(context), (bill) => takePayment(context, bill))
    return deliveryRecord(context.db, order)
  },
  ({ db }, { data: { delivery_order_id: id } }) => {
    // The order or its delivery may be absent, in which case the empty object leaves both names
    // undefined and nothing is announced.
    const { dropoff, chosen_time } = findDelivery(db, goingOrder(db, id)?.delivery_id) ?? {}
    // A booking may come without a time, and the sentence below needs one.
    if (!dropoff || !chosen_time) return undefined
    // Gives a text such as "Tue, Mar 04 at 2:30 PM". The brackets keep the letters of "at" from
    // being read as parts of the format.
    const time = wallClockText(`${chosen_time.date} ${chosen_time.time}`, 'ddd, MMM DD [at] h:mm A')
    const words = `Your delivery to ${streetOf(dropoff.address)} on ${time} has been booked.`
    return { id, words, type: 'ON_DEMAND_DELIVERY' }
  },
)
