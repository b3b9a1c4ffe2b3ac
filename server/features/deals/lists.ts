/*
 * Answers requests for deals in lists: those on offer near a place, one seller's, and the viewer's
 * saved and bought ones. Conditions are pairs of SQL and values that allOf joins, and each stored
 * deal goes through dealRow with the viewer's id. What the viewer may see is checked by visibleTo,
 * except for bought deals, which buyers keep whatever their state.
 */
import { DEALS_APIS } from '@/core/api/endpoints'
import { dealPlace } from '@/features/deals/rules/codes'
import { answer } from '../../api/answers'
import { anyone, signedIn } from '../../api/endpoints'
import { id, page, text, unread } from '../../api/fields'
import { zipsWithin } from '../../maps/zipsWithin'
import { allOf, anyOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { holdsWords } from '../../storage/searchWords'
import { boostedFirst } from '../boost/boostedFirst'
import { visibleTo } from '../content/canSee'
import { savedBy } from '../content/saved'
import { placementsFor } from '../marketplace/ads'
import { attemptOf } from '../payments/paying'
import type { StoredPurchase } from './buying/purchases'
import { dealCategories } from './categories'
import { dealRow } from './dealRecord'
import type { StoredDeal } from './deals'

const milesAround = 50
/**
 * The id settles the order of deals created at the same moment, which would otherwise be left to
 * the database.
 */
const newest = 'created_at DESC, deals_id'

/** All deals come at once, and this is more than any place has. */
const limit = 1000

/** Online deals are near everywhere. Without a known place all are. */
function isNear(zipcode: string): Condition[] {
  // A result that is missing means an unknown place and adds no condition, so the list isn't
  // narrowed at all.
  const zips = zipsWithin(zipcode, milesAround)
  if (!zips) return []
  // The zip codes travel as one JSON value, so the SQL stays the same however many there are. A
  // deal that is both online and in person is still found by its zip code only.
  return [anyOf(['type = ?', dealPlace.online], ['zipcode IN (SELECT value FROM json_each(?))', JSON.stringify(zips)])]
}

/** One person's deals that the viewer may see, newest first. */
function dealsOf(db: Database, ownerId: string, viewerId?: string) {
  // The SQL comes first and its values follow in the order of their question marks, so they can be
  // spread into the query.
  const [where, ...values] = allOf(['user_id = ?', ownerId], visibleTo('deal', viewerId))
  return db
    .all<StoredDeal>(`SELECT * FROM deal WHERE ${where} ORDER BY ${newest}`, ...values)
    .map((deal) => dealRow(db, deal, viewerId))
}

const query = {
  page,
  keyword: text(200).or(''),
  category_id: id.optional,
  zipcode: text(10).or(''),
  // The last day of a deal is that of its own place.
  ...unread('today_date'),
}

export const listEndpoints = [
  anyone(DEALS_APIS.DEALS_CATEGORY, {}, () => dealCategories),

  anyone(DEALS_APIS.DEALS_LIST, query, ({ db, fields, user }) => {
    const { page, keyword, category_id, zipcode } = fields
    // The first page already holds everything. Without this, a request for the next one would get
    // the same deals again, as the offset below is 0.
    if (page > 1) return []
    const where = allOf(
      ['ends_at >= ?', new Date()],
      ...isNear(zipcode),
      ...holdsWords(keyword),
      ...(category_id ? [['category_id = ?', category_id] satisfies Condition] : []),
      visibleTo('deal', user?.user_id),
    )
    // Takes the order and the limit along with the conditions, so that boosted deals are put first
    // within the query's result.
    const found = boostedFirst<StoredDeal>(db, 'deal', { where, order: newest, limit, offset: 0 })
    return answer(
      found.map((deal) => dealRow(db, deal, user?.user_id)),
      placementsFor(db, 'deals', page, found.length),
    )
  }),

  signedIn(DEALS_APIS.SAVED_DEALS, { ...unread('zipcode') }, ({ db, user: { user_id } }) =>
    savedBy<StoredDeal>(db, 'deal', user_id, visibleTo('deal', user_id)).map((deal) => dealRow(db, deal, user_id)),
  ),

  signedIn(DEALS_APIS.MY_DEALS, { ...unread('zipcode') }, ({ db, user: { user_id } }) =>
    db
      .all<StoredDeal & Pick<StoredPurchase, 'order_id' | 'deals_order_status'>>(
        `SELECT deal.*, order_id, deals_order_status FROM deal_purchase JOIN deal USING (deals_id)
         WHERE deal_purchase.user_id = ? ORDER BY order_date DESC, order_id DESC`,
        user_id,
      )
      .map(({ order_id, deals_order_status, ...deal }) => ({
        ...dealRow(db, deal, user_id),
        order_id,
        deals_order_status,
        attempt_id: attemptOf(db, user_id, order_id),
      })),
  ),

  anyone(DEALS_APIS.SELLERDEALLIST, { seller_id: id }, ({ db, fields, user }) =>
    dealsOf(db, fields.seller_id, user?.user_id),
  ),
]
