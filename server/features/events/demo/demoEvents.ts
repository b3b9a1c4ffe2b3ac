/*
 * Fills the database with demo events, their people, comments and wishlist entries, all dated
 * relative to the moment of planting. `dates` spreads each demo event into one entry per date, and
 * the position of an entry decides its `event_id`, both when `plant` inserts it and when
 * `idOfEvent` looks it up. `plant` stores an event first and reads it back before `addPeople`
 * hangs co-hosts, performers and guests on it. Comments and saved events come last and find their
 * event by name through `idOfEvent`.
 */
import { eventPlace } from '@/features/events/rules/eventCodes'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { Outbox } from '../../../push/outbox'
import { demoVideo } from '../../../photos/demoVideo'
import { timestamp, type Database } from '../../../storage/database'
import type { Seed } from '../../../storage/seed'
import { ago, day, fromNow, hour, timeOf } from '../../../time'
import { demoLogins, demoPeople, emailOf, people, type Neighbour } from '../../accounts/demoPeople'
import { eventCategories } from '../categories'
import { eventStates, findEvent, insertEvent, type StoredEvent } from '../events'
import { sendPerformerCode } from '../performerCode'
import { neighboursEvents, venueOf, type Answer, type DemoEvent, type Weekday } from './neighboursEvents'

/**
 * Ids count up from here in the order of `dates`, so a date put in the middle moves the ids of all
 * that follow.
 */
const firstId = 40001
const zone = 'America/New_York'

const canSignIn = (host: Neighbour) => demoLogins.some(({ identity }) => identity === emailOf(host))

const weekdayOf = (stamp: string) => toLocalFromUtc(stamp, 'ddd', zone)

/** The day of the neighbourhood that is so many weeks after the next such weekday, or before it. Today is neither. */
function dayOf(weekday: Weekday, week: number) {
  // Tries the days from tomorrow to a week ahead, in the calendar of `zone`. If today is a Monday,
  // Wednesday gives 2 and Monday gives 7, never 0.
  const next = [1, 2, 3, 4, 5, 6, 7].find((days) => weekdayOf(fromNow(days * day)) === weekday) ?? 7
  const isToday = next === 7
  // Asked on a Monday for the Monday of week -1, `next` is 7, and 7 - 7 would land on today. One
  // more week back gives 7 - 14 = -7, the Monday before. Other weekdays need no shift: 2 - 7 = -5
  // is past already.
  const weeks = isToday && week < 0 ? week - 1 : week
  return toLocalFromUtc(fromNow((next + 7 * weeks) * day), 'YYYY-MM-DD', zone)
}

/** When it begins and ends on each of its days. What is on today is so at whatever hour the neighbourhood is planted. */
function timesOf(event: DemoEvent): [start: string, end: string][] {
  if ('weeks' in event) {
    return event.weeks.map((week) => {
      const day = dayOf(event.day, week)
      return [`${day} ${event.from}:00`, `${day} ${event.to}:00`]
    })
  }
  // Digits in a pattern are kept as they stand, so the second kind of event begins today at 23:30
  // and ends at 02:00 tomorrow. That end is still to come at any hour of planting, just as the
  // span from three hours ago to two days ahead is always under way.
  const clock = (length: number, pattern?: string) => toLocalFromUtc(fromNow(length), pattern, zone)
  return event.day === 'under way'
    ? [[clock(-3 * hour), clock(2 * day)]]
    : [[clock(0, 'YYYY-MM-DD 23:30:00'), clock(day, 'YYYY-MM-DD 02:00:00')]]
}

const approvals = { waiting: '0', approved: '1', rejected: '2', 'not going': '0' }

function answersOf(questionnaire: string, name: string) {
  const questions = JSON.parse(questionnaire) as { question: string }[]
  // Answers go to the questions by position, and further questions get an empty one: of three
  // questions, only the first is really answered. A list without questions gives an empty text
  // instead of "[]".
  const answers = ['Once, at school.', '']
  return questions.length
    ? JSON.stringify(questions.map(({ question }, at) => ({ question, answer: answers[at] ?? '', user_name: name })))
    : ''
}

function addPeople(db: Database, event: StoredEvent, demo: DemoEvent) {
  const { event_id, created_at } = event
  const add = (table: string, record: Record<string, string | number | undefined>) =>
    db.insert(table, { event_id, ...record })

  for (const name of demo.coHosts ?? []) add('event_host', { user_id: people[name].user_id })

  // A performer is either a neighbour, given by key, or just a name without an account. The latter
  // gets no `user_id` and an address made from the name, so "Two Left Feet" becomes
  // "two.left.feet" at the bands' domain.
  const perform = (who: Neighbour | { name: string }, has_accepted: number) => {
    const account = typeof who === 'string' ? { user_id: people[who].user_id, name: people[who].first_name } : who
    const email =
      typeof who === 'string' ? emailOf(who) : `${who.name.toLowerCase().replaceAll(' ', '.')}@bands.example`
    add('event_performer', { participate_id: db.newId(), ...account, email, has_accepted, created_at })
  }
  for (const who of demo.performers ?? []) perform(who, 1)
  for (const who of demo.invited ?? []) perform(who, 0)

  // A guest given by name alone comes without company and is approved. Sign-ups follow the
  // creation of the event by an hour each, so the third guest signed up three hours after it,
  // which keeps their order stable.
  demo.guests?.forEach(([who, guest_user = 0, status = 'approved']: Answer, index) => {
    const { user_id, first_name } = people[who]
    // One who isn't going still has a row, with `is_going` "0" and no answers; the "0" it shares
    // with those who wait then says nothing about its approval.
    const isGoing = status !== 'not going'
    add('event_guest', {
      id: db.newId(),
      user_id,
      is_going: isGoing ? '1' : '0',
      guest_user,
      guest_approval_status: approvals[status],
      user_questionnaire: isGoing ? answersOf(event.questionnaire, first_name) : '',
      created_at: timestamp(timeOf(created_at) + (index + 1) * hour),
    })
    add('event_view', { id: db.newId(), user_id })
  })
}

/** Each date of each event, numbered as they stand. */
const dates = neighboursEvents.flatMap((demo) => {
  const weeks = 'weeks' in demo ? demo.weeks : [0]
  // The first week in the list that isn't past, so weeks should stand in ascending order. With
  // weeks -1, 0 and 2, the entry for 0 is the next one. If all are past, none is marked.
  const next = weeks.find((week) => week >= 0)
  return weeks.map((week, at) => ({ demo, at, week, isNext: week === next }))
})

/** The event_id of a demo event: of its next date, if it has several. */
export function idOfEvent(name: string) {
  // An event with only past dates isn't found either, and throws like an unknown name.
  const place = dates.findIndex(({ demo, isNext }) => demo.name === name && isNext)
  if (place < 0) throw new Error(`There is no event "${name}".`)
  return String(firstId + place)
}

const comments: [by: Neighbour, text: string, ...replies: [by: Neighbour, text: string][]][] = [
  ['grace', 'Last time we danced between the tables. Wear shoes that can.'],
  ['walter', 'Is there a roof, if it rains?', ['samuel', 'Half of the courtyard has one. We move together.']],
  ['hannah', 'I bring a potato salad for eight.', ['lucia', 'And I the bread for it.']],
  ['ben', 'I am new here. Can I come alone?'],
  ['theo', 'The mugs are mine, please bring them back this time.'],
]

function addComments(db: Database, item_id: string) {
  const write = (by: Neighbour, text: string, daysAgo: number, parent_id?: string) => {
    const comment_id = db.newId()
    db.insert('comment', {
      comment_id,
      parent_id,
      kind: 'event',
      item_id,
      user_id: people[by].user_id,
      text,
      // What newcomers write waits for the reviewer.
      status: people[by].joined < 7 ? '0' : '1',
      created_at: ago(daysAgo * day),
    })
    return comment_id
  }
  comments.forEach(([by, text, ...replies], index) => {
    // Of five comments the first is five days old and the last one day old. A reply is half a day
    // younger than its parent, so it never comes before it.
    const daysAgo = comments.length - index
    const parent = write(by, text, daysAgo)
    for (const [answerer, reply] of replies) write(answerer, reply, daysAgo - 0.5, parent)
  })
}

const saved: [by: Neighbour, event: string][] = [
  ['amara', 'String quartet by candlelight'],
  ['amara', 'Rowing for beginners'],
  ['theo', 'Evening market with lanterns'],
]

export const demoEvents: Seed = {
  name: 'events',
  after: [demoPeople],
  plant(db) {
    const outbox = new Outbox(db)
    dates.forEach(({ demo, at, week, isNext }, index) => {
      const { user_id, zipcode } = people[demo.host]
      // `at` is the place of this date within its own event, which is also its place in what
      // `timesOf` returns. `index` counts over all events and is only for ids and ages.
      const [start_time, end_time] = timesOf(demo)[at]!
      const own = { event_id: String(firstId + index), user_id, event_name: demo.name, start_time }
      const { event_id } = own
      insertEvent(db, {
        ...own,
        // Only for those who can be signed in as: the page of all mails would begin with dozens of them.
        code_hash: week >= 0 && canSignIn(demo.host) ? sendPerformerCode({ db, outbox }, own) : '',
        description: `<div>${demo.about}</div>`,
        type: demo.where ? eventPlace.inPerson : eventPlace.online,
        venue: venueOf(demo),
        start_date: start_time,
        end_date: end_time,
        end_time,
        timezone: zone,
        category_id: eventCategories[demo.category].category_id,
        media: JSON.stringify([...(demo.hasVideo ? [demoVideo.file] : []), ...demo.pictures]),
        video_thumbs: JSON.stringify(demo.hasVideo ? [demoVideo.still] : []),
        zipcode,
        // What waits for the reviewer has only just been made.
        created_at: ago(
          demo.more?.state === eventStates.pending ? 2 * hour : week < 0 ? (14 - 7 * week) * day : (60 + index) * hour,
        ),
        ...demo.more,
      })
      // Only the next date gets people, so the past and later dates of a series stay without
      // guests. The event is read back because `addPeople` needs the stored questionnaire and
      // creation time, which `demo.more` may have overridden.
      if (isNext) addPeople(db, findEvent(db, event_id)!, demo)
    })
    addComments(db, idOfEvent('Courtyard jazz night'))
    for (const [by, name] of saved) {
      db.insert('event_wishlist', { user_id: people[by].user_id, event_id: idOfEvent(name) })
    }
  },
}
