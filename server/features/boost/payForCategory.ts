import { owesFee, type PaidCategory } from '@/features/boost/rules'
import { toCents } from '@/toolkit/rules/money'
import { refuse } from '../../api/answers'
import type { PayingContext } from '../payments/paying'
import { takePayment, type Bill } from '../payments/takePayment'
import { isMember } from './subscriptions'

/** What the app believes of the sender. It grants nothing. */
type Believed = PayingContext & { fields: { is_subscription: boolean } }

/**
 * Charges the fee of the category in which an item is saved, and names the payment for the item to keep: "" if there was
 * none. Members pay nothing, and no item pays twice, `paidId` being its earlier payment.
 */
export function payForCategory(
  context: Believed,
  category: PaidCategory,
  paidId: string | undefined,
  bill: Omit<Bill, 'amount'>,
): string {
  const { db, fields, user } = context
  if (!owesFee(category, { isMember: isMember(db, user.user_id), hasPaid: !!paidId })) return paidId ?? ''
  // An app that takes the person for a member names the saved card without having asked.
  if (fields.is_subscription) throw refuse('Your Premium has ended, so this category now has a fee.')
  return takePayment(context, { ...bill, amount: toCents(Number(category.listing_price)) })?.payment_id ?? ''
}
