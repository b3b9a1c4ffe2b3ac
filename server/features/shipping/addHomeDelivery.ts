import { OrdersApi } from '@/core/api/endpoints'
import { orderingIsOff } from '@/features/purchase/rules/orderingIsOff'
import {
  addedDeliveryAmount,
  amountToPay,
  isFree,
  mayAddDelivery,
  shopDelivers,
} from '@/features/shipping/rules/addedDelivery'
import { toCents } from '@/toolkit/rules/money'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { refuse } from '../../api/answers'
import { id, text } from '../../api/fields'
import { salesTaxAt } from '../delivery/salesTax'
import { vendorRecords } from '../delivery/vendors'
import { moveOrder, nameOfOrder, orderHasMoved } from '../orders/moveOrder'
import { keepPayment } from '../orders/orderPayments'
import { orderRecord } from '../orders/orderRecord'
import { ownOrder, type StoredOrder } from '../orders/orders'
import { paying, type PayingContext } from '../payments/paying'
import { priceHasChanged, takePayment } from '../payments/takePayment'
import { findProduct } from '../product/products'
import { deliveryChargeFor, settingsOf } from '../shell/settings'
import { notServed, shopsServing } from './shops'

const { AFTER_ORDER } = constTypes.HOME_DELIVERY_STATUS

const delivery = {
  order_id: id,
  home_delivery_name: text(200),
  home_delivery_location: text(700),
  home_delivery_zipcode: text(10),
}

type Adding = PayingContext<typeof delivery>

/** What it costs to bring this order to this address. Refuses where that can't be done. */
function priceOf({ db, fields }: Adding, order: StoredOrder) {
  const product = findProduct(db, order.product_id ?? '')
  const vendor = vendorRecords(db).get(order.vendor_id ?? '')
  if (!mayAddDelivery({ ...order, product, vendor })) throw orderHasMoved()

  const zipcode = fields.home_delivery_zipcode
  const shops = product?.truck_delivery === '1' ? 'truck' : [order.vendor_id ?? '']
  if (!shopsServing(db, zipcode, shops).length) throw notServed()

  const charge = shopDelivers({ vendor }) ? deliveryChargeFor(order.total_cost) : null
  return { deliveryAmount: addedDeliveryAmount(product, charge), tax: salesTaxAt(zipcode) }
}

function addDelivery(context: Adding, order: StoredOrder) {
  const { db, fields } = context
  const { home_delivery_name, home_delivery_location, home_delivery_zipcode } = fields
  const address = { home_delivery_name, home_delivery_location, home_delivery_zipcode }
  // A free delivery has no attempt by which its repetition could be known.
  const hasIt = Object.entries(address).every(([name, value]) => order[name as keyof typeof address] === value)
  if (hasIt && order.home_delivery === AFTER_ORDER) return order

  if (settingsOf(db).disabled_order === '1') throw refuse(orderingIsOff)
  const price = priceOf(context, order)
  const amount = toCents(Number(amountToPay(price)))
  if (fields.pay_amount !== amount) throw priceHasChanged()
  const payment = takePayment(context, { amount, name: nameOfOrder(db, order), type: 'home delivery' })
  keepPayment(db, order, 'homeDelivery', payment)

  const paid = { home_delivery_free: isFree(price) ? '1' : '0', home_delivery_charge: amount }
  const changes = { home_delivery: AFTER_ORDER, ...address, ...paid }
  return moveOrder(context, order, { by: 'buyer', note: 'The buyer added a home delivery.', changes })
}

export const homeDeliveryEndpoint = paying(OrdersApi.HOME_DELIVERY, delivery, (context) => {
  const { order, role } = ownOrder(context, context.fields.order_id)
  if (role !== 'buyer') throw refuse('Only the buyer can add a home delivery.')
  return orderRecord(context.db, addDelivery(context, order), context.user.user_id)
})
