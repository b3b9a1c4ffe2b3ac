/*
 * Caps how many active listings a seller can have in one category. checkListingLimit throws a
 * refusal at the limit, and the endpoint runs the same check before it answers, so a limit is told
 * only to someone who can still add a listing.
 */
import { categoriesApi } from '@/core/api/endpoints'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { answer, refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { id } from '../../api/fields'
import type { Database } from '../../storage/database'
import { isMember } from '../boost/subscriptions'
import { categoryName } from '../product/categoryTree'

const { Reject, Sold, MarkedSold } = productSetStatus

const limitOf = (category_id: string) =>
  ['Kitchen', 'Cars & Motorcycles'].includes(categoryName(category_id)) ? 3 : 10

/** Refuses one more active listing in a category where the seller has reached the limit. Members have none. */
export function checkListingLimit(db: Database, user_id: string, category_id: string) {
  if (isMember(db, user_id)) return
  const limit = limitOf(category_id)
  // Deleted, rejected and sold products free their place; a product in any other status takes one
  // up.
  const active = db.all(
    `SELECT 1 FROM product
      WHERE user_id = ? AND category_id = ? AND deleted_at IS NULL AND product_status NOT IN (?, ?, ?)`,
    user_id,
    category_id,
    Reject,
    Sold,
    MarkedSold,
  )
  // The new listing must not be stored yet: at a limit of 3, two active rows pass and three are
  // refused.
  if (active.length < limit) return
  throw refuse(`You have reached the listing limit of ${categoryName(category_id)}.`, {
    more: { success: false, data: limit },
  })
}

export const listingLimitEndpoint = signedIn(
  categoriesApi.LIMIT_CATEGORY_LIST,
  { category_id: id },
  ({ db, fields, user }) => {
    checkListingLimit(db, user.user_id, fields.category_id)
    return answer(limitOf(fields.category_id), { success: true })
  },
)
