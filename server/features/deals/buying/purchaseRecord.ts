/*
 * Builds the buyer's view of a purchase by laying order, lines and vouchers over the record of its
 * deal. Sums come from the prices stored with the lines, so a later change of the deal's prices
 * leaves them alone. Fields of the purchase are spread last and win over those of the deal with
 * the same name.
 */
import { purchaseStatus, usedStatus } from '@/features/deals/rules/codes'
import type { PurchaseRecord } from '@/features/deals/types'
import { amountText } from '../../../api/amountText'
import type { Database } from '../../../storage/database'
import { attemptOf } from '../../payments/paying'
import { dealRecord } from '../dealRecord'
import { sumOf } from './priceVouchers'
import { dealOf, linesOf, vouchersOf, type StoredLine, type StoredPurchase } from './purchases'

/**
 * Order 42 becomes DV-000042. An id longer than six characters stays whole.
 */
export const orderNumber = ({ order_id }: Pick<StoredPurchase, 'order_id'>) => `DV-${order_id.padStart(6, '0')}`

/**
 * Of three vouchers, 0 redeemed gives none, 2 give some and 3 give all.
 */
const statusOf = ({ redeemed, quantity }: StoredLine) =>
  usedStatus[redeemed === 0 ? 'none' : redeemed < quantity ? 'some' : 'all']

/** A purchase as its buyer sees it, also when its deal is over. */
export function purchaseRecord(db: Database, purchase: StoredPurchase): PurchaseRecord {
  const { order_id, order_date, deals_order_status, user_id } = purchase
  const lines = linesOf(db, purchase)
  const paid = amountText(sumOf(lines, ({ buyer_cents }) => buyer_cents))
  return {
    ...dealRecord(db, dealOf(db, purchase), user_id),
    order_id,
    attempt_id: attemptOf(db, user_id, order_id),
    order_no: orderNumber(purchase),
    order_date,
    quantity: String(lines.reduce((sum, { quantity }) => sum + quantity, 0)),
    pay_amount: paid,
    buyer_amount: paid,
    deals_order_status,
    status: deals_order_status === purchaseStatus.canceled ? 0 : 1,
    buy_option: lines.map((line) => ({
      option_name: line.option_name,
      quantity: String(line.quantity),
      buyer_amount: amountText(line.buyer_cents * line.quantity),
      deals_order_status: statusOf(line),
    })),
    redeem_option: vouchersOf(db, purchase).flatMap(({ id, place, redeemed_at }) => {
      // A voucher's place serves as an index, because addPurchase numbers lines from 0 and linesOf
      // sorts by place.
      const line = lines[place]
      if (!line) return []
      const { option_id, option_name } = line
      return { id, option_id, option_name, deals_status: usedStatus[redeemed_at ? 'all' : 'none'] }
    }),
  }
}
