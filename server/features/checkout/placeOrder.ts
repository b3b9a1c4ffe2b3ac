import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { refusals } from '@/features/product/rules/refusals'
import { isForSale, isSold } from '@/features/product/rules/stock'
import { refuse } from '../../api/answers'
import { tellParties, type Books } from '../orders/moveOrder'
import { keepPayment } from '../orders/orderPayments'
import { addOrder } from '../orders/orders'
import { centsToReturn } from '../orders/paidOrder'
import { refundOrder } from '../orders/refundOrder'
import type { Bill, Payment } from '../payments/takePayment'
import { returnStock, takeStock } from '../product/changeStock'
import { findProduct } from '../product/products'
import { changeableOrder } from './changeableOrder'
import { mailReceipt } from './mailReceipt'
import type { Terms } from './terms'

interface Placing {
  /** `takePayment` for a buyer who is asking now, `chargeLater` for an offer. */
  charge: (bill: Bill) => Payment | undefined
  /** The offer that its seller accepts. */
  offer_id?: string
}

/** The fee for an earlier change stays paid, as it does whenever such an order is cancelled. */
function cancelReplaced(books: Books, order_id: string, { buyer_id, product_id }: Terms['order']) {
  const { db } = books
  const replaced = changeableOrder(db, order_id, buyer_id, product_id)
  const note = 'The order was replaced by a new one, and refunded.'
  const amount = centsToReturn(db, replaced)
  refundOrder(books, replaced, { to: ORDER_STATUS_NAME.CANCEL, by: 'seller', note, amount })
  returnStock(db, replaced)
}

/**
 * Turns terms into an order: the stock falls, the buyer pays and gets a receipt, and the party who didn't act is told.
 * It refuses when the pieces are gone or the charge fails; the caller's transaction then takes all of it back.
 */
export function placeOrder(books: Books, { order: terms, cancel_order_id }: Terms, { charge, offer_id }: Placing) {
  const { db } = books
  if (cancel_order_id) cancelReplaced(books, cancel_order_id, terms)

  // An offer reserves nothing, so much may have happened since it was priced.
  const product = findProduct(db, terms.product_id)
  if (!product || product.deleted_at) throw refuse(refusals.notForSale.text)
  if (!isForSale(product)) throw refuse((isSold(product) ? refusals.soldOut : refusals.notForSale).text)
  takeStock(db, terms)

  const order = addOrder(db, { ...terms, offer_id })
  const bill = { amount: terms.pay_amount, name: product.name, type: 'order', paid_for: order.order_id }
  keepPayment(db, order, 'order', charge(bill))
  if (offer_id) tellParties(books, order, 'Your order has been placed.', 'seller')
  else tellParties(books, order, 'You have a new order.', 'buyer')
  mailReceipt(books, order, product.name)
  return order
}
