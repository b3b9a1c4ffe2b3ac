/*
 * Answers the requests for lists of events, and those that save or boost one. Each list puts its
 * SQL together from small conditions, a text followed by its values, which `allOf` joins into one.
 * The lists add `listedEvents` for the viewer, which decides what that person may find at all, and
 * turn the rows found into what the app reads through `eventRow`. The main list alone has tabs,
 * filters, boosted events and ads.
 */
import { boostIsEnable, EVENT_APIS } from '@/core/api/endpoints'
import { daysAsked, EVENT_DATE_FILTERS } from '@/features/events/rules/dateFilters'
import { eventPlace } from '@/features/events/rules/eventCodes'
import { answer } from '../../api/answers'
import { anyone, signedIn } from '../../api/endpoints'
import { choice, commaList, date, flag, id, matching, page, text, unread } from '../../api/fields'
import { zipsWithin } from '../../maps/zipsWithin'
import { allOf, anyOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { holdsWords } from '../../storage/searchWords'
import { boostedFirst } from '../boost/boostedFirst'
import { freeBoost } from '../boost/boosts'
import { isPublished } from '../content/canSee'
import { savedBy, setSaved } from '../content/saved'
import { placementsFor } from '../marketplace/ads'
import { attemptOf } from '../payments/paying'
import { listedEvents } from '../sharing/listedItems'
import { eventRow } from './eventRecord'
import { eventStates, isGoing, type StoredEvent } from './events'
import { visibleEvent } from './page/visibleEvent'

const pageSize = 30
const milesAround = 50

/**
 * `event_id` settles ties between events that start together. Without it, such events could change
 * places between two requests, and one could show on two pages or on none.
 */
const soonest = 'starts_at, event_id'
const latest = 'starts_at DESC, event_id'

/**
 * These two are functions because the time must be taken anew for each request; `isOn` has no such
 * value and can be shared. An event that ends exactly now is over, so no event is in both.
 */
const isToCome = (): Condition => ['event.ends_at > ?', new Date()]
const isOver = (): Condition => ['event.ends_at <= ?', new Date()]
const isOn: Condition = ['event.state = ?', eventStates.approved]

/** No condition without a known place. */
function isNear(zipcode: string): Condition[] {
  // The zips travel as one JSON text in a single placeholder, however many there are. They are
  // matched with the zip of the venue, or that of the event itself if the venue has none.
  const zips = zipsWithin(zipcode, milesAround)
  return zips ? [['event.near_zipcode IN (SELECT value FROM json_each(?))', JSON.stringify(zips)]] : []
}

/** The tabs, by their codes. What somebody has chosen stays in its list wherever it is, and also when it is cancelled. */
const tabs: Record<'1' | '2' | '3' | '7', (userId: string, zipcode: string) => Condition[]> = {
  '1': (_, zipcode) => [isOn, isToCome(), ...isNear(zipcode)],
  '2': (userId) => [
    isToCome(),
    [`event.event_id IN (SELECT event_id FROM event_guest WHERE user_id = ? AND ${isGoing})`, userId],
  ],
  '7': (userId) => [isToCome(), ['event.event_id IN (SELECT event_id FROM event_wishlist WHERE user_id = ?)', userId]],
  '3': (_, zipcode) => [isOn, isOver(), ...isNear(zipcode)],
}

/** "Online" and "In Person" are alternatives. The code for the date is always there, and says nothing. */
function isOfType(filter: readonly string[]): Condition[] {
  // With both codes, the two conditions are joined by OR and take in every type; with neither,
  // none is added. All else in a list is joined by AND.
  const types: Condition[] = []
  if (filter.includes('2')) types.push(['event.type = ?', eventPlace.online])
  if (filter.includes('3')) types.push(['event.type <> ?', eventPlace.online])
  // The cost is stored as text, and SQLite casts "0", "0.00" and an empty text all to 0, so each
  // of them counts as free.
  return [
    ...(types.length ? [anyOf(...types)] : []),
    ...(filter.includes('1') ? [['CAST(event.cost_per_person AS REAL) = 0'] as Condition] : []),
  ]
}

/** The event takes place on one of the days, by its own calendar. */
function isOnDays(asked: Parameters<typeof daysAsked>[0]): Condition[] {
  const days = daysAsked(asked)
  // Two spans touch if each begins before the other ends. An event from the 10th to the 11th is
  // found for the 11th, since 10 <= 11 and 11 >= 11, but not for the 12th, since 11 < 12. The last
  // day asked for is bound first, to match the start.
  return days ? [['substr(event.start_time, 1, 10) <= ? AND substr(event.end_time, 1, 10) >= ?', days[1], days[0]]] : []
}

const rowsOf = (db: Database, found: StoredEvent[], viewerId?: string) =>
  found.map((event) => eventRow(db, event, viewerId))

export const listEndpoints = [
  signedIn(
    EVENT_APIS.ALL_EVENTS_LIST,
    {
      tag: choice('1', '2', '3', '7'),
      page,
      zipcode: text(10).or(''),
      keyword: text(200).or(''),
      filter: commaList(choice('1', '2', '3', '5'), 10),
      category_id: id.optional,
      today_date: date,
      date_filter: choice(...Object.values(EVENT_DATE_FILTERS)).or(EVENT_DATE_FILTERS.ALL),
      select_date: matching(/^\d{4}-\d\d(-\d\d)?$/).optional,
    },
    ({ db, fields, user: { user_id } }) => {
      const { tag, page, zipcode, keyword, filter, category_id } = fields
      // Each condition brings its own values, so they can be added or left out freely without
      // miscounting placeholders.
      const where = allOf(
        ...tabs[tag](user_id, zipcode),
        ...isOfType(filter),
        ...isOnDays(fields),
        ...(category_id ? [['event.category_id = ?', category_id] as Condition] : []),
        ...holdsWords(keyword),
        listedEvents(user_id),
      )
      const order = tag === '3' ? latest : soonest
      // Pages count from 1: page 1 skips nothing, page 2 skips 30.
      const offset = (page - 1) * pageSize
      const found = boostedFirst<StoredEvent>(db, 'event', { where, order, limit: pageSize, offset })
      // Ads go with the first page only and depend on how many events it has. Later pages add no
      // fields to the answer.
      const placements = page === 1 ? placementsFor(db, 'events', page, found.length) : {}
      return answer(rowsOf(db, found, user_id), placements)
    },
  ),

  signedIn(
    EVENT_APIS.UPCOMING_EVENTS_LIST,
    { page, zipcode: text(10).or(''), category_id: id.optional, ...unread('filter', 'today_date') },
    ({ db, fields: { page, zipcode, category_id }, user: { user_id } }) => {
      const isOfCategory: Condition[] = category_id ? [['event.category_id = ?', category_id]] : []
      // The first element is the SQL text and the rest are its values. They must be bound before
      // the offset, whose placeholder comes last.
      const [where, ...values] = allOf(isOn, isToCome(), ...isNear(zipcode), ...isOfCategory, listedEvents(user_id))
      // Unlike the main list, this one is purely by start: boosted events get no precedence.
      const found = db.all<StoredEvent>(
        `SELECT * FROM event WHERE ${where} ORDER BY ${soonest} LIMIT ${pageSize} OFFSET ?`,
        ...values,
        (page - 1) * pageSize,
      )
      return rowsOf(db, found, user_id)
    },
  ),

  signedIn(EVENT_APIS.GET_EVENT_LIST, {}, ({ db, user: { user_id } }) =>
    db
      .all<StoredEvent>('SELECT * FROM event WHERE user_id = ? ORDER BY created_at DESC, event_id', user_id)
      .map((event) => ({
        ...eventRow(db, event, user_id),
        attempt_id: attemptOf(db, user_id, event.event_id, EVENT_APIS.ADD_EVENT),
      })),
  ),

  /** Store pages are open to guests. */
  anyone(EVENT_APIS.SELLEREVENTLIST, { seller_id: id }, ({ db, fields, user }) => {
    // A guest has no `user`, so `listedEvents` gets undefined for the viewer.
    const [where, ...values] = allOf(isPublished('event'), listedEvents(user?.user_id))
    const found = db.all<StoredEvent>(
      `SELECT * FROM event WHERE user_id = ? AND ${where} ORDER BY ${latest}`,
      fields.seller_id,
      ...values,
    )
    return rowsOf(db, found, user?.user_id)
  }),

  /** The last saved comes first. */
  signedIn(EVENT_APIS.EVENTS_AND_DEALS_WISHLIST, {}, ({ db, user: { user_id } }) =>
    rowsOf(db, savedBy<StoredEvent>(db, 'event', user_id, listedEvents(user_id)), user_id),
  ),

  signedIn(EVENT_APIS.WISH_LIST_EVENT, { event_id: id, wishlist: flag }, (context) => {
    const { db, fields, user } = context
    // Called for its check alone, as the result isn't used. Taking an event off the list skips it,
    // so one that has since become hidden can still be removed.
    if (fields.wishlist) visibleEvent(context, fields.event_id)
    setSaved(db, { kind: 'event', id: fields.event_id }, user.user_id, fields.wishlist)
  }),

  freeBoost(
    boostIsEnable.EVENT_BOOST,
    'event',
    { event_id: id, ...unread('is_subscription') },
    ({ event_id }) => event_id,
  ),
]
