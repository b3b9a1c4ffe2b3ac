/*
 * Lets the buyer of an order have it brought home after the purchase, for an extra payment. The
 * endpoint finds the order and the caller's role in it. After that, addHomeDelivery answers a
 * repeated request, prices the delivery anew, compares the price with the amount that was sent,
 * takes the payment and keeps the address. Pricing also decides whether the delivery is possible
 * at all, so its refusals come before any money is taken.
 */
import { OrdersApi } from '@/core/api/endpoints'
import { HOME_DELIVERY_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { addedDeliveryAmount, mayAddDelivery, shopDelivers } from '@/features/shipping/rules/addedDelivery'
import { longestAddressLine } from '@/features/shipping/rules/addressRules'
import { refuse } from '../../api/answers'
import { id, text, unread } from '../../api/fields'
import type { Database } from '../../storage/database'
import { salesTaxAt } from '../delivery/salesTax'
import { vendorRecords } from '../delivery/vendors'
import { centsFor, keepHomeDelivery } from '../orders/addedDelivery'
import { orderHasMoved } from '../orders/moveOrder'
import { nameOfOrder } from '../orders/nameOfOrder'
import { keepPayment } from '../orders/orderPayments'
import { orderRecord } from '../orders/orderRecord'
import { ownOrder, type StoredOrder } from '../orders/orders'
import { requireOrdering } from '../orders/requireOrdering'
import { paying, type PayingContext } from '../payments/paying'
import { priceHasChanged, takePayment } from '../payments/takePayment'
import { findProduct } from '../product/products'
import { deliveryChargeFor } from '../shell/settings'
import { notServed, shopsServing } from './shops'

const { AFTER_ORDER } = HOME_DELIVERY_STATUS

const delivery = {
  order_id: id,
  home_delivery_name: text(longestAddressLine),
  home_delivery_location: text(700),
  home_delivery_zipcode: text(10),
}

type Adding = PayingContext<typeof delivery>

/** What would be brought home, and the shop where it lies. */
export function goodsOf(db: Database, { product_id, vendor_id }: StoredOrder) {
  // Without a listing, product stays undefined and both users of this result have to cope with
  // that. Otherwise goesByTruck is true only for a truck_delivery of exactly '1'.
  const listing = findProduct(db, product_id ?? '')
  return {
    product: listing && { ...listing, goesByTruck: listing.truck_delivery === '1' },
    vendor: vendorRecords(db).get(vendor_id ?? ''),
  }
}

/** What it costs to bring this order to this address. Refuses where that can't be done. */
function priceOf({ db, fields }: Adding, order: StoredOrder) {
  const { product, vendor } = goodsOf(db, order)
  if (!mayAddDelivery({ ...order, product, vendor })) throw orderHasMoved()

  const zipcode = fields.home_delivery_zipcode
  // Goods that go by truck are looked up under 'truck', all others under the order's own vendor
  // alone. No match for the zip code ends in a refusal.
  const shops = product?.goesByTruck ? 'truck' : [order.vendor_id ?? '']
  if (!shopsServing(db, zipcode, shops).length) throw notServed()

  const charge = shopDelivers({ vendor }) ? deliveryChargeFor(order.total_cost) : ''
  return { deliveryAmount: addedDeliveryAmount(product, charge), tax: salesTaxAt(zipcode) }
}

function addHomeDelivery(context: Adding, order: StoredOrder) {
  const { db, fields } = context
  const { home_delivery_name, home_delivery_location, home_delivery_zipcode } = fields
  const address = { home_delivery_name, home_delivery_location, home_delivery_zipcode }
  // Whoever missed the answer may ask again from another form, after a restart, say.
  const hasIt = Object.entries(address).every(([name, value]) => order[name as keyof typeof address] === value)
  // This return has to stay ahead of the refusal below and of the payment: a repeat with the same
  // three address fields gets its order back and is not charged twice, while a different address
  // is refused.
  if (hasIt && order.home_delivery === AFTER_ORDER) return order
  if (order.home_delivery === AFTER_ORDER)
    throw refuse(`This order is already brought to ${order.home_delivery_location}.`)

  requireOrdering(db)
  const price = priceOf(context, order)
  const amount = centsFor(price)
  // The price is worked out here again, and the amount in the request must equal it exactly, so
  // nobody pays a sum other than the one they agreed to.
  if (fields.pay_amount !== amount) throw priceHasChanged()
  const bill = { amount, name: nameOfOrder(db, order), type: 'home delivery', paid_for: order.order_id }
  // The argument is evaluated first, so the payment is taken before it is recorded, and the
  // address is kept last. If takePayment throws, the order gets no delivery.
  keepPayment(db, order, 'homeDelivery', takePayment(context, bill))
  return keepHomeDelivery(context, order, address, price)
}

export const homeDeliveryEndpoint = paying(
  OrdersApi.HOME_DELIVERY,
  { ...delivery, ...unread('home_delivery', 'home_delivery_free') },
  (context) => {
    const { order, role } = ownOrder(context, context.fields.order_id)
    if (role !== 'buyer') throw refuse('Only the buyer can add a home delivery.')
    return orderRecord(context.db, addHomeDelivery(context, order), context.user.user_id)
  },
  (_, { asked }) => ({ words: `Your order will be delivered to ${asked.home_delivery_location}.` }),
)
