import { isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import type { Role } from '@/features/orderRecord/types'
import { refuse } from '../../api/answers'
import type { Outbox } from '../../push/outbox'
import { coverOf } from '../content/coverOf'
import { announce } from '../notifications/notifications'
import type { Till } from '../payments/till'
import { nameOfOrder } from './nameOfOrder'
import { findOrder, logOrder, type StoredOrder } from './orders'
import { statusNotes } from './statusNotes'

/** What it takes to change an order. A handler's context is one. A seed has no outbox, and so tells nobody. */
export type Books = Till & { outbox?: Outbox }

/** Gives a row in the notification list and a push to each party but the one who has acted. */
export function tellParties({ db, outbox }: Books, order: StoredOrder, note: string, actor?: Role) {
  if (!outbox) return
  const { order_id, product_id } = order
  const title = nameOfOrder(db, order)
  const image = product_id ? coverOf(db, 'product', product_id) : ''
  const [type, target] = isOnDemand(order)
    ? (['ON_DEMAND_DELIVERY', { type: 'on_demand_delivery', delivery_order_id: order_id }] as const)
    : (['ORDER_DETAILS', { type: 'order', order_id }] as const)

  for (const role of ['buyer', 'seller'] as const) {
    const user_id = order[`${role}_id`]
    if (!user_id || role === actor) continue
    const message = note.replace(`the ${role}`, 'you')
    announce({ db, outbox }, user_id, { ...target, title, message, image }, { type, id: order_id })
  }
}

export const orderHasMoved = () => refuse('Order status changed. Please try again.')

/** What a feature does whenever something has happened to an order. */
export type OrderFollower = (books: Books, moved: StoredOrder) => void

let followers: readonly OrderFollower[] = []

/** Called once, with what each feature does. */
export const fillOrderFollowers = (byFeature: readonly OrderFollower[]) => void (followers = byFeature)

interface Move {
  /** Left out, the status stays. */
  to?: string
  /** The party who acts, and so needs no notice. */
  by?: Role
  /** For the log and the notices. Left out, it is the new status's own. */
  note?: string
  changes?: Partial<StoredOrder>
}

/**
 * The one way in which something happens to an order: it changes, its log says so, the parties are told, and whatever
 * depends on it follows. Refuses if the order is no longer as the caller has read it. Gives the order as it is then.
 */
export function moveOrder(
  books: Books,
  order: StoredOrder,
  { to = order.order_status, by, note = statusNotes[to] ?? '', changes }: Move,
) {
  const { db } = books
  const { order_id, order_status, refund_status } = order
  const update = db.update('orders', { order_id, order_status, refund_status }, { ...changes, order_status: to })
  if (!update.changes) throw orderHasMoved()
  const moved = findOrder(db, order_id)!
  logOrder(db, moved, note)
  // The newest push covers the others, so what has happened is told after what follows from it.
  followers.forEach((follow) => follow(books, moved))
  tellParties(books, moved, note, by)
  return moved
}
