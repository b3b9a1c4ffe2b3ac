import { isDeepStrictEqual } from 'node:util'
import { OrdersApi } from '@/core/api/endpoints'
import { areSameTimes } from '@/features/delivery/rules/timings'
import { isStillOffered, noLongerOffered } from '@/features/doorToDoor/rules/isStillOffered'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { checkoutAmounts } from '@/features/purchase/rules/checkoutAmounts'
import { choiceIn } from '@/features/purchase/rules/choice'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { id, unread } from '../../api/fields'
import { changeableOrder } from '../checkout/changeableOrder'
import { productForBuyer } from '../checkout/productForBuyer'
import { findDelivery, replaceRequest } from '../delivery/deliveries'
import { salesTaxAt } from '../delivery/salesTax'
import { checkDoorToDoor, doorToDoorShape } from '../doorToDoor/checkDoorToDoor'
import { moveOrder } from '../orders/moveOrder'
import { chargeFor, giveBack } from '../orders/orderPayments'
import { orderRecord } from '../orders/orderRecord'
import { findOrder, type StoredOrder } from '../orders/orders'
import { requireOrdering } from '../orders/requireOrdering'
import { paying, type PayingContext } from '../payments/paying'
import { keepMeans, priceHasChanged } from '../payments/takePayment'
import { findProduct } from '../product/products'
import { settingsOf } from '../shell/settings'
import { pendingOffer } from './offers'

/** Charges or gives back what the order costs more or less now. */
function settle(context: PayingContext, order: StoredOrder, difference: number) {
  if (difference < 0) giveBack(context, order, 'order', -difference)
  if (difference > 0) chargeFor(context, order, 'order', difference, keepMeans(context))
}

/** Changes a door-to-door order whose times stay, and so needs no new yes from the seller. */
export const editOrderEndpoint = paying(
  OrdersApi.EDIT_D2D_ORDER_API,
  {
    order_id: id,
    product_id: id,
    ...doorToDoorShape,
    ...unread('offer_id', 'seller_id', 'buyer_id', 'd2d_offer_id', 'edit_type'),
  },
  (context) => {
    const { db, fields, user } = context
    requireOrdering(db)
    const order = changeableOrder(db, fields.order_id, user.user_id, fields.product_id)
    // Once the seller agrees, the new order goes as the offer says.
    if (pendingOffer(db, order.product_id, order.buyer_id)?.terms.cancel_order_id === order.order_id) {
      throw refuse('The delivery can’t be changed while your offer for other times waits for the seller.')
    }
    const before = findDelivery(db, order.delivery_id)!
    if (!areSameTimes(before.timings, fields.d2d_timings, Date.now())) {
      throw refuse('Other times need a new offer to the seller.')
    }

    const product = productForBuyer(db, fields.product_id, user.user_id)
    if (!isStillOffered(product, order)) throw refuse(noLongerOffered)
    // Some of its times may have passed by now.
    const request = checkDoorToDoor(context, findProduct(db, fields.product_id)!, before.timings)
    const tax = salesTaxAt(request.dropoff.zipcode)
    // The items keep the amount that was agreed on, with its discount.
    const items = {
      offerAmount: amountText(order.item_cost),
      promocodeDetails: { product_price: amountText(order.total_cost) },
    }
    const { payAmount, taxAmount } = checkoutAmounts(
      product,
      {
        ...choiceIn(order.varient),
        ...items,
        orderType: ORDER_TYPE.DELIVERY,
        quantity: order.quantity,
        tax,
      },
      settingsOf(db),
      { fromOffer: true, charges_per_mile: amountText(request.charge_cents) },
    )
    if (fields.pay_amount !== toCents(payAmount)) throw priceHasChanged()

    // A fee for an earlier change of its times stays paid.
    const pay_amount = toCents(payAmount) + before.delivery_change_fee
    settle(context, order, pay_amount - order.pay_amount)
    replaceRequest(db, before.delivery_id, request)
    const changes = { pay_amount, tax, tax_amount: toCents(taxAmount) }
    const changed = moveOrder(context, order, { by: 'buyer', note: 'The buyer has changed the delivery.', changes })
    return orderRecord(db, changed, user.user_id)
  },
  ({ db, user }, { asked, data }) => {
    const now = orderRecord(db, findOrder(db, asked.order_id)!, user.user_id)
    // The seller hears of each change, so the same one counts again only if something else has happened since.
    const isAsLeft = isDeepStrictEqual(JSON.parse(JSON.stringify(now)), data)
    return isAsLeft ? { words: 'Your delivery has been changed.' } : undefined
  },
)
