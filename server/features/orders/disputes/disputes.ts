/*
 * Lets a buyer dispute an order and the administration decide who wins. The endpoint checks the
 * complaint, stores it as an undecided row and moves the order into dispute, unless its money is
 * already back. The console reads those undecided rows, both as a list and as choices for its two
 * decisions. A decision closes the row first and then refunds the order, ends it in the seller's
 * favour or returns it to the status its log remembers. The order's log is therefore part of the
 * state this code relies on.
 */
import { OrdersApi } from '@/core/api/endpoints'
import { ORDER_STATUS_NAME as status, REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { endedStatuses } from '@/features/orderRecord/rules/orderStatus'
import type { Role } from '@/features/orderRecord/types'
import { disputeRules, longestDescription, problemText, type Complaint } from '@/features/orders/rules/disputeRules'
import { done, refuse } from '../../../api/answers'
import { check } from '../../../api/check'
import type { SignedInContext } from '../../../api/endpoints'
import { pickShape } from '../../../api/field'
import { flag, text, unread } from '../../../api/fields'
import type { ConsoleAction } from '../../../console/consoleAction'
import type { ConsoleList } from '../../../console/consoleList'
import { timestamp, type Database } from '../../../storage/database'
import { creating } from '../../payments/paying'
import { orderStep } from '../console/orderActions'
import { moveOrder, type Books } from '../moveOrder'
import { namedOrder, orderNameShape } from '../namedOrder'
import { titleOfOrder } from '../nameOfOrder'
import { paymentsFor } from '../orderPayments'
import { findOrder, type StoredOrder } from '../orders'
import { refundOrder } from '../refundOrder'
import { statusNotes } from '../statusNotes'

/** Such an order has no money for a dispute to hold back, and so keeps its status. */
const isRefunded = (order: StoredOrder) => order.refund_status === REFUND_STATUS.FULL_REFUND

/**
 * Missing texts become empty ones instead of failing here, so that the complaint rules can answer
 * with their own message about the field.
 */
const disputeShape = {
  ...orderNameShape,
  email: text(254).or(''),
  phoneno: text(12).or(''),
  pro_with_order: text(1).or(''),
  description: text(longestDescription).or(''),
  resolve_issue: flag,
  ...unread('name', 'product_name', 'order_no'),
}

/**
 * Both ways through the endpoint, a first try and a repeated one, pass here, so a seller can
 * neither open a dispute nor rewrite one.
 */
function boughtOrder(context: SignedInContext<typeof disputeShape>) {
  const { order, role } = namedOrder(context)
  if (role !== 'buyer') throw refuse('Only the buyer can dispute an order.')
  return order
}

/**
 * The rowid is returned as an object because it also serves as the condition when the row is
 * updated. The table's unique index allows one such row per order.
 */
const openDispute = (db: Database, order_id: string) =>
  db.get<{ rowid: number }>('SELECT rowid FROM order_dispute WHERE order_id = ? AND decided_for IS NULL', order_id)

/** What a form says of a dispute, once it has passed the form's own rules again. */
function complaintFrom({ fields }: SignedInContext<typeof disputeShape>) {
  // The two order ids are taken out because the rest is written to order_dispute as it is, key by
  // key. A new field in the shape therefore needs a column of the same name, or has to be taken
  // out here too.
  const { order_id: _, delivery_order_id: __, ...complaint } = pickShape(disputeShape, fields)
  check(disputeRules(complaint))
  return complaint
}

const sent = () => done('Dispute sent successfully.')

/**
 * The first function handles a new dispute. The second looks for what an earlier try has left:
 * undefined if no dispute is open, otherwise the words for it and a way to replace its contents.
 */
export const disputeEndpoint = creating(
  OrdersApi.ADD_DISPUTE,
  disputeShape,
  (context) => {
    const { db } = context
    const order = boughtOrder(context)
    const complaint = complaintFrom(context)
    // This has to come before the insert, which the unique index would otherwise reject with a
    // database error instead of this answer.
    if (openDispute(db, order.order_id)) throw refuse('This order already has an open dispute.')

    db.insert('order_dispute', { ...complaint, order_id: order.order_id, created_at: timestamp() })
    // With no status to go to, a refunded order stays where it is and just gets the note.
    const to = isRefunded(order) ? undefined : status.DISPUTE_IN_PROGRESS
    moveOrder(context, order, { to, by: 'buyer', note: statusNotes[status.DISPUTE_IN_PROGRESS] })
    return sent()
  },
  (context) => {
    const { db } = context
    const open = openDispute(db, boughtOrder(context).order_id)
    if (!open) return undefined
    return {
      words: 'Your dispute has been sent.',
      replace() {
        // The new complaint passes the same rules as the first. The row keeps its order and
        // creation time, and the order is not moved again.
        db.update('order_dispute', open, complaintFrom(context))
        return sent()
      },
    }
  },
)

/**
 * Reads the newest log line that is not about the dispute itself. With a log of "6", "14", "14"
 * the answer is "6". It relies on the log having at least one line with another status.
 */
const statusBeforeDispute = (db: Database, { order_id }: StoredOrder) =>
  db.get<Pick<StoredOrder, 'order_status'>>(
    'SELECT order_status FROM order_log WHERE order_id = ? AND order_status != ? ORDER BY rowid DESC',
    order_id,
    status.DISPUTE_IN_PROGRESS,
  )!.order_status

/**
 * Only an order that was over is paid to its seller. Any other goes on where it was: its items have yet to arrive, also if
 * no driver brings them any more.
 */
function dismiss(books: Books, order: StoredOrder) {
  const before = statusBeforeDispute(books.db, order)
  // A collected order in "6" is over and becomes "16", which pays the seller. One in "23", with a
  // driver assigned, returns to "23" and can go on.
  if (endedStatuses.includes(before)) moveOrder(books, order, { to: status.DISPUTE_RESOLVED_PAID_TO_SELLER })
  else moveOrder(books, order, { to: before, note: 'The dispute was closed. The order stands as it did before.' })
}

function decide(books: Books, order_id: string, winner: Role): undefined {
  const { db } = books
  // The row is closed before the order moves, and the null check leaves the winners of earlier
  // disputes as they were. The order is read afresh afterwards, since the caller has just its id.
  db.run('UPDATE order_dispute SET decided_for = ? WHERE order_id = ? AND decided_for IS NULL', winner, order_id)
  const order = findOrder(db, order_id)!
  // A full refund can have left the driver's fees.
  const isAllBack = isRefunded(order) && paymentsFor(db, order, 'order').every(({ kept }) => !kept)

  // A fully refunded order still goes to the refund if some payment keeps money, as with a
  // cancelled delivery whose fee was left. If nothing is kept, even a win for the buyer just adds
  // a note. An order without payments counts as all back only if it is marked as refunded.
  if (winner === 'buyer' && !isAllBack) refundOrder(books, order, { to: status.DISPUTE_STATUS_REFUND_TO_BUYER })
  else if (isRefunded(order))
    moveOrder(books, order, { note: 'The dispute was closed. The order is already refunded.' })
  else dismiss(books, order)
}

/**
 * Gives one row per undecided dispute, the newest dispute first whatever the age of its order. The
 * creation time is renamed to "at" to keep it apart from the order's own columns.
 */
const disputedOrders = (db: Database) =>
  db.all<StoredOrder & Complaint & { person: string; at: string }>(`
    SELECT orders.*, dispute.email, dispute.phoneno, dispute.pro_with_order, dispute.description,
      dispute.created_at AS at, user.first_name AS person
    FROM order_dispute AS dispute JOIN orders USING (order_id) JOIN user ON user.user_id = orders.buyer_id
    WHERE decided_for IS NULL ORDER BY dispute.rowid DESC`)

export const disputeDecisions = (['buyer', 'seller'] as const).map((winner): ConsoleAction => ({
  person: 'Administration',
  label: `Decide a dispute for the ${winner}`,
  // Both decisions offer the same orders, and deciding one way removes the order from the other as
  // well.
  choices: ({ db }) =>
    disputedOrders(db).map((order) => ({
      id: order.order_id,
      label: titleOfOrder(db, order),
      waits: winner === 'buyer' ? orderStep(db, order, 'Vicinora decides for the buyer') : undefined,
    })),
  run: (resources, order_id) => decide(resources, order_id, winner),
}))

export const openDisputes: ConsoleList = {
  title: 'Open disputes',
  entries: ({ db }) =>
    disputedOrders(db).map((order) => ({
      title: titleOfOrder(db, order),
      text: `${problemText(order.pro_with_order)}: ${order.description} (${order.email}, ${order.phoneno})`,
      person: order.person,
      at: order.at,
    })),
}
