import { randomInt } from 'node:crypto'
import { isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import { roleIn } from '@/features/orderRecord/rules/roles'
import type { Role } from '@/features/orderRecord/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { today } from '@/toolkit/rules/dates'
import { toCents } from '@/toolkit/rules/money'
import { refuse } from '../../api/answers'
import { timestamp, type Database } from '../../storage/database'
import { day, timeOf } from '../../time'
import { homeTimeZone } from '../accounts/homeTimeZone'
import { findProduct } from '../product/products'
import { settingsOf } from '../shell/settings'

/**
 * A row of `orders`, in the order of its columns. Amounts that are numbers are cents. The fields that the app gets as they
 * are have their meaning in `plainOrderFields`.
 */
export interface StoredOrder {
  order_id: string
  order_no: string
  buyer_id: string
  seller_id: string | null
  product_id: string | null
  offer_id: string | null
  create_at: string
  order_type: string
  order_status: string
  quantity: number
  varient: string

  item_cost: number
  total_cost: number
  pay_amount: number
  tax: string
  tax_amount: number
  promocode: string
  discount_amount: number
  pickup_fee: number
  shipping_charge: number
  comm_type: string
  comm_per: string
  commission: string

  phase: string
  shipping_free: string
  dropoff_fee: number

  refund_status: string
  refund_quantity: number
  refund_amount: number
  cancelled_by: Role | null

  vendor_id: string | null
  dropoff_expire_date: string
  home_delivery: string
  home_delivery_name: string | null
  home_delivery_location: string | null
  home_delivery_zipcode: string | null
  home_delivery_free: string | null
  home_delivery_charge: number | null
  delivery_id: string | null
  seller_card: string | null
  lock_extracharge: string

  name: string
  shipping_address: string
  rate_object_id: string
  shipping_carrier: string
  shipping_title: string
  tracking_no: string
  tracking_url: string
  label_url: string
  transaction_id: string

  seller_code: string
  buyer_code: string
  seller_review: string
  buyer_review: string
  seller_tip_status: string
  buyer_tip_status: string
  seller_tip: number
  buyer_tip: number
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
  const { dropOffFee, delivery_day } = settingsOf(db)
  const soldOn = today(homeTimeZone(db, product.user_id), timeOf(create_at))
  const lastDay = timestamp(Date.parse(soldOn) + Number(delivery_day) * day).slice(0, 10)
  return {
    seller_id: product.user_id,
    phase: product.phase,
    shipping_free: product.shipping_free,
    dropoff_fee: order_type === ORDER_TYPE.PICKUP ? toCents(Number(dropOffFee)) : 0,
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
