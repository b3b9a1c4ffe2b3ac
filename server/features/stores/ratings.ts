/*
 * Stores a star rating that one person gives another, once the value and the rated account have
 * passed their checks.
 */
import { PremiumTabApi } from '@/core/api/endpoints'
import { done, refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { decimal, id } from '../../api/fields'
import { requireAccount } from '../people/publicUser'
import { addRating } from '../people/ratings'

export const ratingEndpoint = signedIn(
  PremiumTabApi.ADD_USERS_RATTING,
  { seller_id: id, ratting: decimal(0, 5) },
  ({ db, fields: { seller_id, ratting }, user }) => {
    // Doubling makes half stars whole: 3.5 gives 7 and passes, 3.7 gives 7.4 and is refused.
    if (!Number.isInteger(ratting * 2)) throw refuse('Please give whole or half stars.')
    if (seller_id === user.user_id) throw refuse('You can not rate yourself.')
    requireAccount(db, seller_id)
    addRating(db, { user_id: seller_id, author_id: user.user_id, stars: ratting })
    return done('Review added successfully.')
  },
)
