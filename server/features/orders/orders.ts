import { randomInt } from 'node:crypto'
import { isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import { roleIn } from '@/features/orderRecord/rules/roles'
import type { ReviewMarkers, Role } from '@/features/orderRecord/types'
import { toCents } from '@/toolkit/rules/money'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { refuse } from '../../api/answers'
import { timestamp, type Database } from '../../storage/database'
import { day, timeOf } from '../../time'
import { findProduct } from '../product/products'
import { settingsOf } from '../shell/settings'

type Texts<Column extends string> = Record<Column, string>
type Cents<Column extends string> = Record<Column, number>
type IfAny<Column extends string> = Record<Column, string | null>

/** A row of `orders`. The fields that the app gets as they are have their meaning in `plainOrderFields`. */
export type StoredOrder = ReviewMarkers &
  Texts<'order_id' | 'order_no' | 'buyer_id' | 'create_at' | 'order_type' | 'order_status' | 'varient'> &
  IfAny<'seller_id' | 'product_id' | 'offer_id' | 'vendor_id' | 'delivery_id' | 'seller_card' | 'cancelled_by'> &
  Cents<'item_cost' | 'total_cost' | 'pay_amount' | 'tax_amount' | 'discount_amount' | 'pickup_fee'> &
  Cents<'shipping_charge' | 'dropoff_fee' | 'refund_amount' | `${Role}_tip`> &
  Texts<'tax' | 'promocode' | 'comm_type' | 'comm_per' | 'commission' | 'phase' | 'shipping_free' | 'refund_status'> &
  Texts<'dropoff_expire_date' | 'home_delivery' | 'lock_extracharge' | `${Role}_code`> &
  IfAny<`home_delivery_${'name' | 'location' | 'zipcode' | 'free'}`> &
  Texts<'name' | `shipping_${'address' | 'carrier' | 'title'}` | 'rate_object_id'> &
  Texts<'tracking_no' | 'tracking_url' | 'label_url' | 'transaction_id'> & {
    quantity: number
    refund_quantity: number
    home_delivery_charge: number | null
  }

export type NewOrder = Partial<StoredOrder> & Pick<StoredOrder, 'buyer_id' | 'order_type' | 'pay_amount'>

export const findOrder = (db: Database, order_id: string) =>
  db.get<StoredOrder>('SELECT * FROM orders WHERE order_id = ?', order_id)

export const noSuchOrder = () => refuse('This order could not be found.')

/** An order or on-demand delivery of the caller's, and who they are in it. Those of others are like missing ones. */
export function ownOrder({ db, user }: { db: Database; user: { user_id: string } }, order_id: string | undefined) {
  const order = order_id ? findOrder(db, order_id) : undefined
  const role = order && roleIn(order, user.user_id)
  if (!role) throw noSuchOrder()
  return { order, role }
}

/** The same for what only the order of a product has. */
export function ownProductOrder(...asked: Parameters<typeof ownOrder>) {
  const own = ownOrder(...asked)
  if (isOnDemand(own.order)) throw noSuchOrder()
  return own
}

/** Whether the buyer collects it from the seller, who then does what a shop would. */
export const isAtOwnPlace = (db: Database, { vendor_id, seller_id }: StoredOrder) =>
  !!db.get('SELECT 1 FROM vendor WHERE vendor_id = ? AND owner_id = ?', vendor_id, seller_id)

/** Changes columns, and gives the order as it is then. A status changes through `moveOrder`. */
export function updateOrder(db: Database, { order_id }: StoredOrder, changes: Partial<StoredOrder>) {
  db.update('orders', { order_id }, changes)
  return findOrder(db, order_id)!
}

/** Adds a line to the order's activity. */
export function logOrder(db: Database, order: StoredOrder, order_note: string, update_at = timestamp()) {
  const { order_id, order_status, refund_status, refund_quantity, seller_tip } = order
  db.insert('order_log', { order_id, order_status, refund_status, refund_quantity, seller_tip, order_note, update_at })
}

/** Whether an order has ever had a status: a dispute or a refund hides the one that it had. */
export const hasBeenIn = (db: Database, { order_id }: StoredOrder, order_status: string) =>
  !!db.get('SELECT 1 FROM order_log WHERE order_id = ? AND order_status = ?', order_id, order_status)

const newCode = () => String(randomInt(100_000, 1_000_000))

function termsOf(db: Database, { product_id, order_type, vendor_id }: NewOrder, create_at: string) {
  const product = product_id ? findProduct(db, product_id) : undefined
  if (!product) return {}
  const { dropoff_fee, delivery_day } = settingsOf(db)
  const lastDay = timestamp(timeOf(create_at) + Number(delivery_day) * day).slice(0, 10)
  return {
    seller_id: product.user_id,
    phase: product.phase,
    shipping_free: product.shipping_free,
    dropoff_fee: order_type === constTypes.ORDER_TYPE.PICKUP ? toCents(Number(dropoff_fee)) : 0,
    dropoff_expire_date: vendor_id ? lastDay : '',
  }
}

/**
 * Enters an order in its first status, with its number, its codes, the listing's seller and terms, and the first line of
 * its log. Stock, payment (`keepPayment`) and notices (`tellParties`) are the caller's.
 */
export function addOrder(db: Database, order: NewOrder): StoredOrder {
  const { order_id = db.newId(), create_at = timestamp() } = order
  db.insert('orders', {
    order_no: `${isOnDemand(order) ? 'VD' : 'VO'}-${order_id.padStart(6, '0')}`,
    seller_code: newCode(),
    buyer_code: newCode(),
    ...termsOf(db, order, create_at),
    ...order,
    order_id,
    create_at,
  })
  const added = findOrder(db, order_id)!
  logOrder(db, added, isOnDemand(order) ? 'The delivery was booked.' : 'The order was placed.', create_at)
  return added
}
