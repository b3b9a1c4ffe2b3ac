import { boostIsEnable, productApi } from '@/core/api/endpoints'
import type { ApiPath } from '@/core/api/types'
import type { BoostKind } from '@/features/boost/types'
import { kindOf } from '@/features/content/kinds'
import { eventPrivacy } from '@/features/events/rules/eventCodes'
import { formatDay, today, toUtcFromZone } from '@/toolkit/rules/dates'
import { amountText } from '../../api/amountText'
import { done, refuse } from '../../api/answers'
import { anyone, type Agreed, type Caller, type Handler, type SignedInContext } from '../../api/endpoints'
import type { Shape, Values } from '../../api/field'
import { id, unread, whole } from '../../api/fields'
import type { ConsoleAction } from '../../console/consoleAction'
import type { Database } from '../../storage/database'
import { day } from '../../time'
import { homeTimeZone } from '../accounts/homeTimeZone'
import { findItem, storedKind, type Item, type ItemName } from '../content/kinds'
import { ownItem } from '../content/ownItem'
import { liveFrom } from '../content/schedule'
import { creating, paying, type creatingShape, type Made } from '../payments/paying'
import { takePayment } from '../payments/takePayment'
import { isMember } from './subscriptions'

const daysOfBoost = 3
const daysBetweenFreeBoosts = 7

/** In cents. */
export const priceOfBoost = (kind: BoostKind) => (kind === 'profile' ? 499 : 299)

/** A promotion is a boost for a chosen time. */
const promotions = [
  { days: 1, cents: 199 },
  { days: 7, cents: 799 },
  { days: 30, cents: 1999 },
]

/** Puts an item before all others for so many days, which follow those that it has left. They begin once it is live. */
export function startBoost(db: Database, item: ItemName, days: number) {
  const start = liveFrom(db, item)
  const length = `+${days} days`
  db.run(
    `INSERT INTO boost (kind, item_id, turn, ends_at) VALUES (?, ?, ?, datetime(?, ?))
     ON CONFLICT DO UPDATE SET turn = excluded.turn, ends_at = datetime(max(ends_at, ?), ?)`,
    item.kind,
    item.id,
    Number(db.newId()),
    start,
    length,
    start,
    length,
  )
}

function boostKind(code: string) {
  const kind = kindOf('BoostType', code)
  if (!kind) throw refuse('This can’t be boosted.')
  return kind
}

/** Whether an event is private and in no community: then no list shows it to anybody else. */
const isForGuestsAlone = (db: Database, event_id: string) =>
  db.get(
    `SELECT 1 FROM event WHERE event_id = ? AND event_privacy = ?
     AND event_id NOT IN (SELECT item_id FROM community_share WHERE kind = 'event')`,
    event_id,
    eventPrivacy.private,
  ) !== undefined

/** The item, if the caller may boost it. No refusal here begins with "You can", to which the app offers the paid boost. */
function itemToBoost(context: SignedInContext, kind: BoostKind, itemId: string) {
  const item = ownItem(context, kind, itemId)
  if (kind === 'event' && isForGuestsAlone(context.db, itemId))
    throw refuse('Only its guests find this event. Please make it public first, or share it with a community.')
  if (item.review !== 'approved') throw refuse(`Only an approved ${storedKind(kind).noun} can be boosted.`)
  return item
}

const boosted = ({ kind }: Item) => done(`Your ${storedKind(kind).noun} has been boosted.`)

/** A member has one in a week, whatever it is used for. */
function boostForFree(context: SignedInContext, kind: BoostKind, itemId: string) {
  const { db, user } = context
  const item = itemToBoost(context, kind, itemId)
  if (!isMember(db, user.user_id)) throw refuse('You can boost for free with Premium.')
  const zone = homeTimeZone(db, user.user_id)
  const used = db.get<{ next_at: string; kind: BoostKind; item_id: string }>(
    'SELECT * FROM free_boost WHERE user_id = ? AND next_at > ?',
    user.user_id,
    new Date(),
  )
  if (used) {
    const nextDay = formatDay(used.next_at, zone)
    // The answer to the last one may have been lost.
    const last = findItem(db, used.kind, used.item_id)
    const use = last ? ` Your last free boost went to your ${storedKind(used.kind).noun} “${last.title}”.` : ''
    throw refuse(`You can boost for free again on ${nextDay}.${use}`)
  }

  db.run(
    'REPLACE INTO free_boost (user_id, next_at, kind, item_id) VALUES (?, ?, ?, ?)',
    user.user_id,
    // People are told the day, so it is due from its beginning.
    toUtcFromZone(`${today(zone, Date.now() + daysBetweenFreeBoosts * day)} 00:00:00`, zone),
    kind,
    item.id,
  )
  startBoost(db, item, daysOfBoost)
  return boosted(item)
}

/** What an attempt to boost has made, while that runs. */
function runningBoost(db: Database, kind: BoostKind, itemId: string): Made | undefined {
  const item = findItem(db, kind, itemId)
  const runs = db.get('SELECT 1 FROM boost WHERE kind = ? AND item_id = ? AND ends_at > ?', kind, itemId, new Date())
  return item && runs ? { words: `Your ${storedKind(kind).noun} “${item.title}” has been boosted.` } : undefined
}

/** The endpoint of a kind's free boost. `idIn` finds the item's id in its fields. */
export const freeBoost = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  kind: BoostKind,
  fields: Fields & Agreed<Path, Fields, typeof creatingShape>,
  idIn: (sent: Values<Fields>, user: Caller) => string,
) =>
  creating<Path, Fields>(
    path,
    fields,
    ((context) => boostForFree(context, kind, idIn(context.fields, context.user))) as Handler<
      Path,
      SignedInContext<Fields>
    >,
    ({ db, user }, { asked }) => runningBoost(db, kind, idIn(asked, user)),
  )

/** One that was paid for. */
function paidBoost({ db }: { db: Database }, { asked }: { asked: { type: string; type_id: string } }) {
  const kind = boostKind(asked.type)
  const boost = runningBoost(db, kind, asked.type_id)
  return boost && { ...boost, id: asked.type_id, type: storedKind(kind).pushType }
}

export const boostEndpoints = [
  anyone(boostIsEnable.CHECK_BOOST_IS_ENABLE, { type_id: id, ...unread('country_id') }, ({ fields }) => ({
    boost_price: amountText(priceOfBoost(boostKind(fields.type_id))),
  })),

  anyone(boostIsEnable.GET_PROMOTE_STSTUS, {}, () =>
    promotions.map(({ days, cents }) => ({ day: String(days), price: amountText(cents) })),
  ),

  freeBoost(
    productApi.UPDATE_BOOST,
    'product',
    { product_id: id, ...unread('is_subscription') },
    ({ product_id }) => product_id,
  ),

  freeBoost(
    boostIsEnable.PROFILE_BOOST,
    'profile',
    { ...unread('zipcode', 'is_subscription', 'state_id', 'city_id') },
    (_, { user_id }) => user_id,
  ),

  paying(
    boostIsEnable.PAID_BOOST,
    { type: id, type_id: id, ...unread('email', 'zipcode', 'name', 'state_id', 'city_id') },
    (context) => {
      const { db, fields } = context
      const kind = boostKind(fields.type)
      const item = itemToBoost(context, kind, fields.type_id)
      takePayment(context, { amount: priceOfBoost(kind), name: item.title, type: 'boost', paid_for: item.id })
      startBoost(db, item, daysOfBoost)
      return boosted(item)
    },
    paidBoost,
  ),

  paying(
    boostIsEnable.PAID_PROMOTE,
    { type: id, type_id: id, day: whole(1, 365), ...unread('email', 'zipcode', 'name', 'state_id', 'city_id') },
    (context) => {
      const { db, fields } = context
      const item = itemToBoost(context, boostKind(fields.type), fields.type_id)
      const promotion = promotions.find(({ days }) => days === fields.day)
      if (!promotion) throw refuse('This promotion is not on offer.')
      takePayment(context, { amount: promotion.cents, name: item.title, type: 'promotion', paid_for: item.id })
      startBoost(db, item, promotion.days)
      return done(`Your ${storedKind(item.kind).noun} has been promoted.`)
    },
    paidBoost,
  ),
]

export const giveFreeBoostBack: ConsoleAction = {
  person: 'Administration',
  label: 'Give a free boost back',
  choices: ({ db }) =>
    db.all(
      `SELECT user_id AS id, first_name AS label FROM free_boost JOIN user USING (user_id)
       WHERE next_at > ? ORDER BY first_name`,
      new Date(),
    ),
  run: ({ db }, userId) => void db.run('DELETE FROM free_boost WHERE user_id = ?', userId),
}
