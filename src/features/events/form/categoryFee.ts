import type { AppState } from '@/core/store/state'
import { canPay } from '@/features/payments/paymentRule'

/** What has to be paid before the draft is saved, if anything. Members host for free, and no event pays twice. */
export function categoryFee({ eventForm, user }: AppState) {
  const { category, name, eventData } = eventForm
  const isCovered = user.userData?.is_subscription === '1' || !!eventData?.paidDetails?.id
  if (category?.paid_listing !== '1' || isCovered) return null
  return { name: category.category_name, price: category.listing_price, title: name }
}

/** The draft can be saved: its fee has a means of payment, or there is none. */
export function isFeeSettled(state: AppState) {
  const fee = categoryFee(state)
  return !fee || canPay(state.eventForm.means ?? undefined, fee.price)
}
