/*
 * Handles a buyer's order from form to answer: it is priced, then placed and charged, then the
 * address is remembered. A second callback words the notice about the placed order from its stored
 * record.
 */
import { productApi } from '@/core/api/endpoints'
import { answer } from '../../api/answers'
import { goingOrder, streetOf } from '../orders/goingOrder'
import { orderRecord } from '../orders/orderRecord'
import { paying } from '../payments/paying'
import { takePayment } from '../payments/takePayment'
import { placeOrder } from './placeOrder'
import { pricePurchase } from './pricePurchase'
import { purchaseShape } from './purchaseShape'
import { rememberAddress } from './rememberAddress'

export const orderEndpoint = paying(
  productApi.ORDER,
  purchaseShape,
  (context) => {
    // Pricing comes first because it refuses bad forms before any stock or money moves.
    const terms = pricePurchase(context)
    const order = placeOrder(context, terms, { charge: (bill) => takePayment(context, bill) })
    rememberAddress(context, terms)
    return answer(orderRecord(context.db, order, context.user.user_id), { message: 'Your order has been placed.' })
  },
  ({ db }, { data: { order_id } }) => {
    const order = goingOrder(db, order_id)
    const street = streetOf(order?.shipping_address || order?.home_delivery_location)
    // An order without a street simply loses the " to ..." part of the sentence.
    const words = `Your order ${order?.order_no}${street && ` to ${street}`} has been placed.`
    // When no order is found, the result is undefined instead of a notice.
    return order && { id: order_id, words, type: 'ORDER_DETAILS' }
  },
)
