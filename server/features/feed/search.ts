/*
 * Answers a search of one type with one page of rows. The type picks an entry in a table of
 * searches: five of them look through shared kinds of items, the other two through business pages.
 * For items, the conditions for the words, the place and the viewer's rights are joined in one
 * query with boosted items first, and each stored row is then turned into what the client gets.
 * The viewer's id goes along to the end, as both the rights and the row may depend on it.
 */
import { feedcategoriesApi } from '@/core/api/endpoints'
import { profileType } from '@/features/business/rules/codes'
import type { FeedSearchType, FoundRows } from '@/features/feed/types'
import { anyone } from '../../api/endpoints'
import { choice, text, whole } from '../../api/fields'
import { allOf } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { boostedFirst } from '../boost/boostedFirst'
import { dealRow } from '../deals/dealRecord'
import type { StoredDeal } from '../deals/deals'
import { vendorRecords } from '../delivery/vendors'
import { eventRow } from '../events/eventRecord'
import type { StoredEvent } from '../events/events'
import { jobRow, type StoredJob } from '../jobs/jobRecord'
import { postRow } from '../posts/postRow'
import type { StoredPost } from '../posts/posts'
import { productRow, type StoredProduct } from '../product/products'
import { findPages } from '../stores/findPages'
import { isListed, type SharedKind } from '../sharing/listedItems'
import { hasOrIsBy } from './hasOrIsBy'
import { isOffered, milesAround, nearTo, sources } from './sources'

const pageSize = 20

interface Asked {
  keyword: string
  zipcode: string
  page: number
  viewerId?: string
}

/** One page of what has the words in its name, text or keywords, or is by somebody of that name. */
function found<Stored>(db: Database, kind: SharedKind, { keyword, zipcode, page, viewerId }: Asked) {
  const { order } = sources[kind]
  const where = allOf(
    ...isOffered(kind, true),
    ...hasOrIsBy(db, keyword)(kind),
    ...nearTo(zipcode)(kind),
    isListed(kind, viewerId),
  )
  // Pages count from 0, so page 2 skips 40 rows.
  return boostedFirst<Stored>(db, kind, { where, order, limit: pageSize, offset: page * pageSize })
}

/** The same of the business pages of one type. */
const foundPages = (db: Database, type: keyof typeof profileType, { page, ...asked }: Asked) =>
  findPages(db, {
    ...asked,
    miles: milesAround,
    where: [['shop.profile_type = ?', profileType[type]]],
    limit: pageSize,
    offset: page * pageSize,
  })

/**
 * The order_id settles which is the latest when two purchases have the same date.
 */
const purchaseOf = (db: Database, deals_id: string, viewerId?: string) =>
  db.get<{ order_id: string }>(
    'SELECT order_id FROM deal_purchase WHERE user_id = ? AND deals_id = ? ORDER BY order_date DESC, order_id DESC',
    viewerId,
    deals_id,
  )

/**
 * The mapped type demands an entry for every type of search, with the rows that belong to it.
 */
const searches: { [Type in FeedSearchType]: (db: Database, asked: Asked) => FoundRows[Type][] } = {
  // The post is found first and its row built from its id. One that yields no row is left out, so
  // a page can hold fewer than 20 even when more follow.
  story: (db, asked) =>
    found<StoredPost>(db, 'post', asked).flatMap(
      ({ post_id }) => postRow(db, { kind: 'post', id: post_id }, 'FeedItemType', asked.viewerId) ?? [],
    ),
  marketplace(db, asked) {
    // Read once for the whole page and not again for each product.
    const vendors = vendorRecords(db)
    return found<StoredProduct>(db, 'product', asked).map((product) => productRow(product, vendors))
  },
  // The purchase is spread last, so its order_id wins. A viewer who hasn't bought the deal gets no
  // such field, as spreading undefined adds nothing.
  deal: (db, asked) =>
    found<StoredDeal>(db, 'deal', asked).map((deal) => ({
      ...dealRow(db, deal, asked.viewerId),
      ...purchaseOf(db, deal.deals_id, asked.viewerId),
    })),
  event: (db, asked) => found<StoredEvent>(db, 'event', asked).map((event) => eventRow(db, event, asked.viewerId)),
  job: (db, asked) => found<StoredJob>(db, 'job', asked).map((job) => jobRow(db, job, asked.viewerId)),
  business: (db, asked) => foundPages(db, 'business', asked),
  creator: (db, asked) => foundPages(db, 'creator', asked),
}

/**
 * The accepted types are the keys of the table above, so a new entry there is let in without a
 * change here. Whatever remains of the fields, together with the viewer, makes up what each search
 * is asked.
 */
export const searchEndpoint = anyone(
  feedcategoriesApi.FEED_SEARCH_DATA,
  {
    type: choice(...(Object.keys(searches) as FeedSearchType[])),
    keyword: text(200).or(''),
    // Unlike those of other lists, its first page is 0.
    page: whole(0, 100_000).or(0),
    zipcode: text(10).or(''),
  },
  ({ db, fields: { type, ...asked }, user }) => searches[type](db, { ...asked, viewerId: user?.user_id }),
)
