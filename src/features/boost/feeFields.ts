import type { Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { refreshUser } from '@/core/session/refreshUser'
import { isPremium } from '@/core/session/rules'
import type { AppThunk } from '@/core/store/state'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentFields, PaymentMeans } from '@/features/payments/types'
import { namesPayment, owesFee, type PaidCategory } from './rules'

/** Empty where no fee can be due. */
export type FeeFields = Partial<Record<keyof PaymentFields | 'paid_category', string>>

/**
 * What a form says of the fee for its category. A draft may name no category, which the server then refuses. Without `means`
 * the saved card is named, unless a fee is due by now: nobody has been asked for that. `hasPaid` is null for a new record.
 */
export function feeFields(
  category: PaidCategory | null,
  means: PaymentMeans | undefined,
  hasPaid: boolean | null,
): FeeFields {
  if (!category || !namesPayment(category, { isEdit: hasPaid !== null, hasPaid: !!hasPaid })) return {}
  if (!means && owesFee(category, { isMember: isPremium(client.currentUser()), hasPaid: !!hasPaid })) return {}
  return { paid_category: category.paid_listing, ...paymentFields(means, category.listing_price) }
}

/** A member may have been refused because the membership is over. The next try then asks for the fee. */
export const checkMembership =
  ({ ok, failure }: Outcome<unknown>, category: PaidCategory | null, means?: PaymentMeans | null): AppThunk =>
  async (dispatch) => {
    if (!ok && !failure && !means && category?.paid_listing === '1') await dispatch(refreshUser())
  }
