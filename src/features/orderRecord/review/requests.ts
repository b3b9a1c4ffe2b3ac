import { ReviewApis } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { orderName } from '../rules/orderName'
import type { Reviewable, Role } from '../types'
import type { Reviewee, SentReview } from './types'

export const fetchReviewList = post(ReviewApis.REVIEW_LIST)

const addReview = post(ReviewApis.ADD_REVIEW)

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

/** Sending it again is safe: the server takes one tip of each party. */
export const addTip = post(ReviewApis.ADD_TIP, { uncertain: true })
