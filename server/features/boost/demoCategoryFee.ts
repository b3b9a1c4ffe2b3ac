import { owesFee, type PaidCategory } from '@/features/boost/rules'
import { toCents } from '@/toolkit/rules/money'
import type { Database } from '../../storage/database'
import { demoCard } from '../payments/demoCards'
import { chargeLater, type Bill } from '../payments/takePayment'
import { tillOf } from '../payments/till'
import { isMember } from './subscriptions'

/** What it has cost a demo person to post in a category, for the item's `paid_id`: "" in a free one, and for members. */
export function payDemoFee(
  db: Database,
  category: PaidCategory,
  bill: Omit<Bill, 'amount'> & { user_id: string; created_at: string },
): string {
  const { created_at, ...asked } = bill
  if (!owesFee(category, { isMember: isMember(db, bill.user_id), hasPaid: false })) return ''
  const amount = toCents(Number(category.listing_price))
  const payment_id = chargeLater(tillOf(db), { ...asked, amount, card: demoCard(db) })?.payment_id ?? ''
  db.update('payment', { payment_id }, { created_at })
  return payment_id
}
