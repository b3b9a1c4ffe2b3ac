import type { ReviewApis } from '@/core/api/endpoints'
import type { OrderName, Role } from '../types'

export type Reviewee = Role | 'vendor' | 'driver'

/** One of those whom a party is asked about. */
export interface ReviewPrompt {
  reviewee_type: Reviewee
  type_text: string
}

/** The answer to a prompt. `star` is "0" without stars, and `reviewee_id` empty if the order has no such person. */
export interface SentReview {
  reviewee_type: Reviewee
  reviewee_id: string
  star: string
  comment: string
}

/** `tip_status` is "1" once the tip was given, and "2" if none was. */
interface TipRecord {
  tip_status: string
  tip_amount: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [ReviewApis.REVIEW_LIST]: { fields: { order_type: string; type: Role }; answer: ReviewPrompt[] }
    /** `review` is JSON text: `SentReview[]`. */
    [ReviewApis.ADD_REVIEW]: { fields: OrderName & { review: string; user_type: Role } }
    [ReviewApis.SKIP_REVIEW]: { fields: OrderName & { user_type: Role } }
    [ReviewApis.GIVEN_TIP]: { fields: OrderName & { type: Role }; answer: TipRecord }
    [ReviewApis.ADD_TIP]: { fields: OrderName & { user_type: Role; tip_amount: string; saved_card?: string } }
  }
}
