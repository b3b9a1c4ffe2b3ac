import { OnDemandDeliveryAPI, OrdersApi } from '@/core/api/endpoints'
import { paidRows, refundRows } from '@/features/onDemandDelivery/booked/paidRows'
import { isRefunded } from '@/features/onDemandDelivery/rules/bookingRules'
import { readOrder } from '@/features/orderRecord/readOrder'
import { extraChargeSums } from '@/features/orderRecord/rules/extraChargeSums'
import { isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import { sellerMoney } from '@/features/orderRecord/rules/sellerMoney'
import type { Order, Role } from '@/features/orderRecord/types'
import { refundLines } from '@/features/orders/summary/refundLines'
import { summaryLines } from '@/features/orders/summary/summaryLines'
import { read } from '@/features/orders/testing'
import { amountOf, toCents } from '@/toolkit/rules/money'
import { amountText } from '../../../server/api/amountText'
import type { StoredOrder } from '../../../server/features/orders/orders'
import { earningsOf } from '../../../server/features/shipping/payouts/earnings'
import { neighbourOf, type Story } from './startStory'

/** The amount of a line, in cents, as it stands on the page. */
function lineOf(lines: Parameters<typeof read>[0], label: string) {
  const text = read(lines).find((line) => line.startsWith(label))
  return text ? toCents(Number(/[\d.]+$/.exec(text)![0])) : 0
}

/** What somebody has given the driver, as their page is told. */
const tipOf = (order: StoredOrder, role: Role) =>
  ({ '0': null, '1': amountText(order[`${role}_tip`]), '2': '0' })[order[`${role}_tip_status`]] ?? null

/** A refund's summary leaves out a home delivery that had set out: then a note says what that has cost. */
const notedFor = ({ refundDetail }: Order) =>
  refundDetail.reduce((sum, note) => {
    const [, amount] = /^You paid \$ ([\d.]+) more/.exec(note.refund_note_buyer ?? '') ?? []
    return sum + toCents(amountOf(amount))
  }, 0)

/** What was paid for an order, or for parts of it, and not given back, in cents. */
const keptFor = ({ db }: Story, { order_id }: StoredOrder, ...parts: string[]) =>
  db.get<{ cents: number }>(
    `SELECT total(charge.amount - charge.refunded) AS cents
     FROM order_payment JOIN payment USING (payment_id) JOIN payment_charge AS charge ON charge.id = payment.charge
     WHERE order_id = ? AND purpose IN (SELECT value FROM json_each(?))`,
    order_id,
    JSON.stringify(parts),
  )!.cents

/** What the buyer reads as paid, less what they read as given back, and what it should be. */
async function buyersSide(story: Story, order: StoredOrder) {
  const { backend } = story
  const { order_id } = order
  const caller = backend.signIn(neighbourOf(order.buyer_id))
  const name = isOnDemand(order) ? { delivery_order_id: order_id } : { order_id }
  const { data } = await backend.post(OrdersApi.EXTRA_CHARGES_D2D, { ...caller, ...name })
  const { charge, refund } = extraChargeSums(data?.extra_charge ?? [])
  const extra = toCents(charge - refund)

  if (isOnDemand(order)) {
    const delivery = (await backend.post(OnDemandDeliveryAPI.ODD_ORDER_DETAILS, { ...caller, ...name })).data!
    const paid = toCents(paidRows(delivery).paid.amount)
    const returned = isRefunded(delivery.order_status) ? toCents(refundRows(delivery).total.amount) : 0
    return [paid - returned + extra, keptFor(story, order, 'order', 'extra', 'tip')]
  }
  const page = readOrder((await backend.post(OrdersApi.ORDER_DETAILS, { ...caller, ...name })).data!)!
  const tip = tipOf(order, 'buyer')
  const paid = lineOf(summaryLines(page, 'buyer', tip), 'Pay')
  const returned = page.refund_status === '0' ? 0 : lineOf(refundLines(page, 'buyer', tip), 'Refund Amount')
  const kept = keptFor(story, order, 'order', 'homeDelivery', 'extra', 'tip')
  return [paid - returned + extra + notedFor(page), kept]
}

/** What the seller reads as their payment, in cents. */
async function shownToSeller({ backend }: Story, order: StoredOrder) {
  const { order_id } = order
  const caller = backend.signIn(neighbourOf(order.seller_id))
  const page = readOrder((await backend.post(OrdersApi.ORDER_DETAILS, { ...caller, order_id })).data!)!
  const refunded = amountOf(page.refund_quantity)
  if (page.refund_status === '1') return toCents(sellerMoney(page, page.product!, { refunded }).newEstimatedPayment)
  return lineOf(summaryLines(page, 'seller', tipOf(order, 'seller')), 'Your Estimated Payment')
}

/** What the seller is owed for an order, or has got. */
function earnedWith({ db }: Story, { order_id, seller_id }: StoredOrder) {
  const log = db.all<{ line: number }>('SELECT rowid AS line FROM order_log WHERE order_id = ?', order_id)
  return earningsOf(db, seller_id!).reduce(
    (sum, { line, change }) => (log.some((own) => own.line === line) ? sum + change : sum),
    0,
  )
}

/** All orders, by what has become of them. */
const ordersNow = ({ db }: Story) =>
  new Map(
    db
      .all<StoredOrder>(
        'SELECT *, (SELECT count(*) FROM order_log AS log WHERE log.order_id = orders.order_id) AS lines FROM orders',
      )
      .map((order) => [JSON.stringify(order), order]),
  )

/** Reads the pages of the orders that have changed since it was last asked, and tells which of them name other amounts. */
export function watchShownMoney(story: Story) {
  let before = ordersNow(story)
  return async () => {
    const [now, faults] = [ordersNow(story), [] as string[]]
    for (const [state, order] of now) {
      if (before.has(state)) continue
      const { order_id, seller_id, refund_status } = order
      const [shown, kept] = await buyersSide(story, order)
      if (shown !== kept) faults.push(`The buyer of ${order_id} reads ${shown}, and ${kept} was kept.`)
      const earned = seller_id ? earnedWith(story, order) : 0
      // Until it is earned, the seller reads an estimate.
      const promised = earned || (seller_id && refund_status === '2') ? await shownToSeller(story, order) : 0
      if (promised !== earned) faults.push(`The seller of ${order_id} reads ${promised}, and has earned ${earned}.`)
    }
    before = now
    return faults
  }
}
