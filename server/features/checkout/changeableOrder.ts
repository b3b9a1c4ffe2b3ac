import { mayChangeDelivery } from '@/features/orderRecord/rules/mayCancel'
import { readVarient, valuesOf } from '@/features/product/rules/variants'
import { refuse } from '../../api/answers'
import type { Database } from '../../storage/database'
import { findOrder, noSuchOrder, type StoredOrder } from '../orders/orders'

/** This buyer's order of this product, while its delivery can still be changed. Refuses the request for any other. */
export function changeableOrder(db: Database, order_id: string, buyer_id: string, product_id: string) {
  const order = findOrder(db, order_id)
  if (order?.buyer_id !== buyer_id || order.product_id !== product_id) throw noSuchOrder()
  if (!mayChangeDelivery(order)) throw refuse('This order can no longer be changed.')
  return order
}

/** The values of an older listing's variant share one stock. */
function shelfName(varient: string) {
  const chosen = readVarient(varient)
  return JSON.stringify(chosen.isCombination ? valuesOf(chosen) : [])
}

/** How many pieces of this variant come back into stock when an order is replaced. */
export const piecesFreedBy = (order: StoredOrder | undefined, varient: string) =>
  order && shelfName(order.varient) === shelfName(varient) ? order.quantity : 0
