/*
 * Builds the feed in one piece of at most 100 rows. Boosted items of all kinds come first, the
 * latest boost leading; then come posts mixed with products, events, deals and jobs. The queries
 * yield only a kind and an id, and postRow turns each into a row at the end. What the viewer may
 * see, and from where or from whom, travels through all of them in one Asked object.
 */
import { feedcategoriesApi } from '@/core/api/endpoints'
import type { SuggestionRecord } from '@/toolkit/rules/mixRows'
import { answer } from '../../api/answers'
import { anyone } from '../../api/endpoints'
import { flag, text } from '../../api/fields'
import { allOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { fromBoosted, fromUnboosted } from '../boost/boostedFirst'
import { visibleTo } from '../content/canSee'
import { storedKind, type ItemName } from '../content/kinds'
import { placementsFor } from '../marketplace/ads'
import { postRow } from '../posts/postRow'
import { isListed, sharedKinds, type SharedKind } from '../sharing/listedItems'
import { mixKinds } from './mixKinds'
import { isOffered, nearTo, sources } from './sources'

/** The feed comes at once: nobody asks for a second page. */
const most = 100

type FeedKind = SharedKind | 'profile'

interface Asked {
  /**
   * Missing for a stranger.
   */
  viewerId?: string
  /** Where a thing has to be, or who has to have posted it. */
  isWithin: (kind: FeedKind) => Condition[]
}

/** What the feed may show of a kind. Of people, only those who have boosted their profile are in it. */
function isInFeed(kind: FeedKind, { viewerId, isWithin }: Asked): Condition {
  // A profile is no listing, so the checks for offered and listed items don't apply to it.
  if (kind === 'profile') return allOf(visibleTo(kind, viewerId), ...isWithin(kind))
  return allOf(...isOffered(kind), ...isWithin(kind), isListed(kind, viewerId))
}

/** What is boosted, of all kinds, the latest boost first. */
function leadersOf(db: Database, asked: Asked): ItemName[] {
  const found = [...sharedKinds, 'profile' as const].flatMap((kind) => {
    const { table, id } = storedKind(kind)
    const [from, ...values] = fromBoosted(kind, isInFeed(kind, asked))
    // Each kind is asked for up to 100, since one kind alone might fill the feed.
    return db
      .all<{ id: string; boost_turn: number }>(
        `SELECT ${table}.${id} AS id, boost_turn ${from} ORDER BY boost_turn DESC LIMIT ${most}`,
        ...values,
      )
      .map((item) => ({ kind, ...item }))
  })
  // The queries sort only within their kind; this puts the kinds in one order.
  return found.sort((one, other) => other.boost_turn - one.boost_turn)
}

/** What nobody has boosted, in the order of its kind. */
function othersOf(db: Database, kind: SharedKind, asked: Asked): ItemName[] {
  const { table, id } = storedKind(kind)
  const [from, ...values] = fromUnboosted(kind, isInFeed(kind, asked))
  return db
    .all<{ id: string }>(`SELECT ${table}.${id} AS id ${from} ORDER BY ${sources[kind].order} LIMIT ${most}`, ...values)
    .map((item) => ({ kind, ...item }))
}

function feedRows(db: Database, asked: Asked) {
  const others = (['product', 'event', 'deal', 'job'] as const).map((kind) => othersOf(db, kind, asked))
  // An item is either boosted or not, so it can't be in both halves.
  const items = [...leadersOf(db, asked), ...mixKinds(othersOf(db, 'post', asked), others)]
  // The cut comes before postRow, so an item that yields no row is dropped without another in its
  // place, and the feed may be shorter than 100.
  return items.slice(0, most).flatMap((item) => postRow(db, item, 'FeedItemType', asked.viewerId) ?? [])
}

/**
 * Given the viewer first, it returns a function of the same shape as nearTo's. A stranger counts
 * as '', whom no follow belongs to, and gets an empty feed.
 */
const isFollowedBy =
  (viewerId = '') =>
  (kind: FeedKind): Condition[] => {
    const { table, owner } = storedKind(kind)
    return [[`${table}.${owner} IN (SELECT followed_id FROM follow WHERE follower_id = ?)`, viewerId]]
  }

export const feedEndpoints = [
  anyone(
    feedcategoriesApi.FEED_FETCH_FEED,
    { zipcode: text(10).or(''), following: flag },
    ({ db, fields: { zipcode, following }, user }) => {
      const viewerId = user?.user_id
      // Following takes the place of the distance and isn't added to it, so the zip code is then
      // ignored.
      const rows = feedRows(db, { viewerId, isWithin: following ? isFollowedBy(viewerId) : nearTo(zipcode) })
      // Counts the rows really built, so that placements are chosen for the feed's true length.
      return answer(rows, placementsFor(db, 'feed', 1, rows.length))
    },
  ),

  anyone(
    feedcategoriesApi.FEED_ADVERTISE,
    {},
    ({ db }) => placementsFor(db, 'feed', 1, most).suggestionData satisfies SuggestionRecord[],
  ),
]
