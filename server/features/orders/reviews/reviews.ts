import { isDeepStrictEqual } from 'node:util'
import { ReviewApis } from '@/core/api/endpoints'
import type { Reviewee } from '@/features/orderRecord/review/types'
import { longestComment, mayReview, reviewedType } from '@/features/orderRecord/rules/reviewRules'
import { otherRole } from '@/features/orderRecord/rules/roles'
import type { Role } from '@/features/orderRecord/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { done, refuse } from '../../../api/answers'
import { signedIn } from '../../../api/endpoints'
import type { Values } from '../../../api/field'
import { choice, id, json, list, record, text, unread, whole } from '../../../api/fields'
import { timestamp, type Database } from '../../../storage/database'
import { findDelivery } from '../../delivery/deliveries'
import { addRating } from '../../people/ratings'
import { namedOrder, orderNameShape } from '../namedOrder'
import { updateOrder, type StoredOrder } from '../orders'

const { SHIPPING, PICKUP, DELIVERY, ON_DEMAND_DELIVERY_ONLY_FOR_REVIEW: ON_DEMAND } = ORDER_TYPE

const questions: Record<Reviewee, string> = {
  seller: 'How was the seller?',
  buyer: 'How was the buyer?',
  vendor: 'How was the drop-off point?',
  driver: 'How was the driver?',
}

function revieweesOf(order_type: string, role: Role): Reviewee[] {
  if (order_type === ON_DEMAND) return ['driver']
  if (order_type === SHIPPING) return [otherRole(role)]
  return [otherRole(role), order_type === PICKUP ? 'vendor' : 'driver']
}

const answerShape = {
  reviewee_type: choice('seller', 'buyer', 'vendor', 'driver'),
  reviewee_id: id.optional,
  star: whole(0, 5),
  comment: text(longestComment).or(''),
}

/** The answers to the order's own prompts, each about the person whom the order names. Other answers are dropped. */
function answersFor(db: Database, order: StoredOrder, role: Role, sent: readonly Values<typeof answerShape>[]) {
  const { buyer_id: buyer, seller_id: seller, vendor_id: vendor } = order
  const ids = { buyer, seller, vendor, driver: findDelivery(db, order.delivery_id)?.driver_id }
  return revieweesOf(reviewedType(order), role).flatMap((reviewee_type) => {
    const answer = sent.find((one) => one.reviewee_type === reviewee_type)
    if (!answer || (!answer.star && !answer.comment)) return []
    const reviewee_id = answer.reviewee_id && answer.reviewee_id === ids[reviewee_type] ? answer.reviewee_id : null
    return { reviewee_type, reviewee_id, star: answer.star, comment: answer.comment }
  })
}

const keptAnswers = (db: Database, { order_id }: StoredOrder, author: Role) =>
  db
    .all<object>(
      'SELECT reviewee_type, reviewee_id, star, comment FROM order_review WHERE order_id = ? AND author = ? ORDER BY rowid',
      order_id,
      author,
    )
    .map((row) => ({ ...row }))

const markers = { reviewed: '1', skipped: '2' }

const notNow = (order: StoredOrder, role: Role) =>
  refuse(
    order[`${role}_review`] === '0'
      ? 'An order can be reviewed once it is complete.'
      : 'You have already reviewed this order.',
  )

const promptsOf = { order_type: choice(SHIPPING, PICKUP, DELIVERY, ON_DEMAND), type: choice('buyer', 'seller') }

const review = { ...orderNameShape, review: json(list(record(answerShape), 4)) }

export const reviewEndpoints = [
  signedIn(ReviewApis.REVIEW_LIST, promptsOf, ({ fields }) =>
    revieweesOf(fields.order_type, fields.type).map((reviewee_type) => ({
      reviewee_type,
      type_text: questions[reviewee_type],
    })),
  ),

  signedIn(ReviewApis.ADD_REVIEW, { ...review, ...unread('user_type') }, (context) => {
    const { db, fields, user } = context
    const { order, role } = namedOrder(context)
    const answers = answersFor(db, order, role, fields.review)
    const added = done('Review added successfully.')
    if (!answers.length) throw refuse('Please give stars or write a comment.')
    // Whoever missed the answer sends the same again.
    if (isDeepStrictEqual(keptAnswers(db, order, role), answers)) return added
    if (!mayReview(order, role)) throw notNow(order, role)

    for (const answer of answers) {
      const { reviewee_type, reviewee_id, star, comment } = answer
      db.insert('order_review', { ...answer, order_id: order.order_id, author: role, created_at: timestamp() })
      if (reviewee_type === 'seller' && reviewee_id && star) {
        addRating(db, { user_id: reviewee_id, author_id: user.user_id, stars: star, review: comment })
      }
    }
    updateOrder(db, order, { [`${role}_review`]: markers.reviewed })
    return added
  }),

  signedIn(ReviewApis.SKIP_REVIEW, { ...orderNameShape, ...unread('user_type') }, (context) => {
    const { order, role } = namedOrder(context)
    if (!mayReview(order, role)) throw notNow(order, role)
    updateOrder(context.db, order, { [`${role}_review`]: markers.skipped })
  }),
]
