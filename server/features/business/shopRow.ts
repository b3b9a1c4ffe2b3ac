/*
 * Builds the record by which a business page appears in lists and profiles. The page's own columns
 * are joined by look-ups on its owner, its zip code and its categories, so a single record costs
 * several queries. The follow flag, the saved flag and the counts depend on `viewerId`, so a
 * record made for one viewer doesn't hold for another.
 */
import type { ShopRecord } from '@/features/people/types'
import { pick } from '@/toolkit/rules/pick'
import { uploadAddress } from '../../http/files'
import { shareLink } from '../../http/shareLink'
import type { Database } from '../../storage/database'
import { storedKind } from '../content/kinds'
import { isListed, type SharedKind } from '../sharing/listedItems'
import { followFlag } from '../people/follows'
import { categoriesOf } from './categories'
import { townOf, type StoredPage } from './pages'

/** How many things of a kind the viewer finds with a person. */
function countOf(db: Database, kind: SharedKind, ownerId: string, viewerId?: string) {
  const { table, owner } = storedKind(kind)
  // The condition comes as SQL text followed by its values. They are bound after `ownerId` because
  // the placeholder of the owner stands first in the statement.
  const [isSeen, ...values] = isListed(kind, viewerId)
  const sql = `SELECT count(*) AS count FROM ${table} WHERE ${table}.${owner} = ? AND ${isSeen}`
  // A count without grouping gives one row even where nothing matches, so a person without posts
  // gets "0".
  return String(db.get<{ count: number }>(sql, ownerId, ...values)?.count)
}

/** The record of a business page, for lists and profiles. Whether the viewer may see the page is asked before. */
export function shopRow(db: Database, page: StoredPage, viewerId?: string): ShopRecord {
  const { shop_id, user_id } = page
  const owner = db.get<{ is_subscription: string }>('SELECT is_subscription FROM user WHERE user_id = ?', user_id)
  // A row is all that matters here, so the query selects a constant.
  const saved = db.get('SELECT 1 FROM saved_shop WHERE user_id = ? AND shop_id = ?', viewerId, shop_id)
  return {
    shop_id,
    user_id,
    shop_name: page.shop_name,
    profile: uploadAddress(page.profile),
    address: page.address,
    ...townOf(page),
    ...pick(page, 'zipcode', 'time', 'phone_no', 'website', 'contact_email', 'whatsapp_number', 'fb_messanger'),
    sharable_link: shareLink('profile', user_id),
    follow: followFlag(db, user_id, viewerId),
    shop_saved: saved ? '1' : '0',
    is_subscription: owner?.is_subscription ?? '0',
    count_event: countOf(db, 'event', user_id, viewerId),
    count_deals: countOf(db, 'deal', user_id, viewerId),
    count_feed: countOf(db, 'post', user_id, viewerId),
    category: categoriesOf(db, page),
  }
}
