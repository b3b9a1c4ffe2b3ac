import { isPremium } from '@/core/session/rules'
import type { AppState } from '@/core/store/state'
import { owesFee } from '@/features/boost/rules'
import { canPay } from '@/features/payments/paymentRule'

/** What has to be paid before the draft is saved, if anything. Members host for free, and no event pays twice. */
export function categoryFee({ eventForm, user }: AppState) {
  const { category, name, eventData } = eventForm
  const isMember = isPremium(user.userData)
  if (!category || !owesFee(category, { isMember, hasPaid: !!eventData?.hasPaid })) return null
  return { name: category.category_name, price: category.listing_price, title: name }
}

/** The draft can be saved: its fee has a means of payment, or there is none. */
export function isFeeSettled(state: AppState) {
  const fee = categoryFee(state)
  return !fee || canPay(state.eventForm.means ?? undefined, fee.price)
}
