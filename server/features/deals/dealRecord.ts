/*
 * Shapes a stored deal for the outside, as a row for lists or as the full record for its page and
 * form. Both start from commonFields, so they agree on status, options and saved state, and then
 * add what each alone needs. refusalFor is the one judge of whether a deal is open: commonFields
 * turns its answer into a status, and requireRunning turns it into a refusal.
 */
import { serviceType, dealPlace } from '@/features/deals/rules/codes'
import { daysLeft, whyClosed } from '@/features/deals/rules/dealDays'
import type { DealOptionRecord, DealRecord, DealRow } from '@/features/deals/types'
import { pick } from '@/toolkit/rules/pick'
import { refuse } from '../../api/answers'
import { pickShape } from '../../api/field'
import { shareLink } from '../../http/shareLink'
import type { Database } from '../../storage/database'
import { visibleRow } from '../content/canSee'
import { reviewStates } from '../content/kinds'
import { mediaFields } from '../content/media'
import { isSaved } from '../content/saved'
import { publicUser } from '../people/publicUser'
import { sellerProfile } from '../people/sellerProfile'
import { categoryName } from './categories'
import { optionsOf, type StoredDeal, type StoredOption } from './deals'
import { listedShape, plainShape } from './save/dealShape'

/**
 * True for an empty list as well, so callers must check that there are options. With 10 of 10 and
 * 4 of 5 sold, the deal isn't sold out.
 */
const isSoldOut = (options: StoredOption[]) => options.every(({ sold, maximum_sell }) => sold >= maximum_sell)

/**
 * Drops the deal's id, the place and the number sold, and hands the maximum on as text.
 */
const optionRecord = ({ deals_id: _, place, sold, maximum_sell, ...option }: StoredOption): DealOptionRecord => ({
  ...option,
  maximum_sell: String(maximum_sell),
})

/** Why nobody can have a deal: it isn't approved, hasn't begun or is over. */
const refusalFor = (deal: StoredDeal) =>
  deal.deals_status === reviewStates.approved ? whyClosed(deal) : 'This deal is not open yet.'

/**
 * Throws or returns nothing. Call it before anything is sold or used: neither pricing nor
 * redeeming checks the dates by itself.
 */
export function requireRunning(deal: StoredDeal) {
  const reason = refusalFor(deal)
  if (reason) throw refuse(reason)
}

/** What lists and pages are told alike. */
function commonFields(db: Database, deal: StoredDeal, viewerId?: string) {
  // Other kinds of deals have no options read, and so can't count as sold out.
  const options = deal.service_type === serviceType.voucher ? optionsOf(db, deal.deals_id) : []
  const { path_images, video_thumb } = mediaFields(deal.media, deal.video_thumbs)
  // Status 2 covers both a deal that is closed and one whose options are all gone; anything else
  // is 1. An approved, running deal with options at 10 of 10 and 5 of 5 gets 2. Without options
  // the field is an empty string, not an empty list.
  return {
    deals_id: deal.deals_id,
    user_id: deal.user_id,
    ...pickShape(listedShape, deal),
    category_name: categoryName(deal.category_id),
    city: deal.city,
    state: deal.state,
    zipcode: deal.zipcode,
    exp_after_days: daysLeft(deal),
    timezone: deal.timezone,
    status: refusalFor(deal) || (options.length && isSoldOut(options)) ? 2 : 1,
    deals_status: deal.deals_status,
    option: options.length ? options.map(optionRecord) : ('' as const),
    discount_type: deal.discount_type,
    discount_value: deal.discount_value,
    path_images,
    video_thumb,
    share_link: shareLink('deal', deal.deals_id),
    save: isSaved(db, { kind: 'deal', id: deal.deals_id }, viewerId) ? '1' : '0',
  }
}

/** A deal as lists have it. */
export function dealRow(db: Database, deal: StoredDeal, viewerId?: string): DealRow {
  const common = commonFields(db, deal, viewerId)
  const host = publicUser(db, deal.user_id)
  // The venue goes out as JSON text, and as an empty string if the deal is online or has no
  // address.
  const { venue_location: address, zipcode } = deal
  return {
    ...common,
    image: common.path_images[0] ?? '',
    venue: deal.type !== dealPlace.online && address ? JSON.stringify({ address, zipcode }) : '',
    sellerDetails: { seller_name: host?.first_name ?? '', profile: host?.profile ?? '' },
  }
}

/**
 * Each visitor has a single row, so counting rows counts people and not visits.
 */
const countViews = (db: Database, deals_id: string) =>
  db.get<{ views: number }>('SELECT count(*) AS views FROM deal_view WHERE deals_id = ?', deals_id)?.views ?? 0

/**
 * A visitor who isn't signed in has used nothing, and no query is made.
 */
const hasUsed = (db: Database, deals_id: string, viewerId?: string) =>
  !!viewerId && !!db.get('SELECT 1 FROM deal_use WHERE user_id = ? AND deals_id = ?', viewerId, deals_id)

/** A deal as its page and its form have it. */
export function dealRecord(db: Database, deal: StoredDeal, viewerId?: string): DealRecord {
  // Here image holds all paths, whereas dealRow puts only the first one under the same name.
  const common = commonFields(db, deal, viewerId)
  // Fetched once for two fields. If there is no profile, follow falls back to 0.
  const seller = sellerProfile(db, deal.user_id, viewerId)
  return {
    ...common,
    ...mediaFields(deal.media, deal.video_thumbs),
    image: common.path_images,
    highlight_text: deal.highlight_text,
    instructions: deal.instructions,
    tags: deal.tags,
    ...pickShape(plainShape, deal),
    ...pick(deal, 'type_of_business', 'limit_pur_per_person', 'allow_multiple', 'code_type', 'discount_code'),
    is_code_used: hasUsed(db, deal.deals_id, viewerId) ? '1' : '0',
    deals_view_count: String(countViews(db, deal.deals_id)),
    sellerProfile: seller,
    follow: seller?.follow ?? '0',
  }
}

/** A deal that this viewer may see. Refuses the request for any other. */
export const visibleDeal = (db: Database, deals_id: string, viewerId?: string) =>
  visibleRow<StoredDeal>(db, 'deal', deals_id, viewerId)
