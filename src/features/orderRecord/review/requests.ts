import { ReviewApis } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { shownCard } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import { orderName } from '../rules/orderName'
import type { Reviewable, Role } from '../types'
import type { Reviewee, SentReview } from './types'

export const fetchReviewList = post(ReviewApis.REVIEW_LIST)

const addReview = post(ReviewApis.ADD_REVIEW, { repeats: false })

export function submitOrderReview(order: Reviewable, role: Role, answers: Omit<SentReview, 'reviewee_id'>[]) {
  const ids: Record<Reviewee, string | undefined> = {
    buyer: order.buyer_id,
    seller: order.seller_id,
    vendor: order.vendor?.vendor_id,
    driver: order.driver?.driver_id,
  }
  const review = answers.map(({ reviewee_type, star, comment }): SentReview => {
    return { reviewee_type, reviewee_id: ids[reviewee_type] ?? '', star, comment }
  })
  return addReview({ review: JSON.stringify(review), ...orderName(order), user_type: role })
}

const addTip = post(ReviewApis.ADD_TIP, { once: true, uncertain: true })

/** The buyer's is charged to the card that is shown. */
export const giveTip = (order: Reviewable, role: Role, tip_amount: string, means?: PaymentMeans) =>
  addTip(
    { ...orderName(order), user_type: role, tip_amount, ...shownCard(means) },
    { from: { form: `tip for ${order.order_id}` } },
  )
