/*
 * Takes people's answers to an event and the host's decisions about them. A person has one
 * event_guest row for each event, which stays when they withdraw, so that an earlier refusal is
 * still known when they return. An answer passes visibleEvent, then the entry and capacity rules,
 * and either changes the number of guests or goes through join, which stores the questionnaire and
 * tells the host. The host's decision comes back through decideOnGuest, which tells the guest.
 */
import { EVENT_APIS } from '@/core/api/endpoints'
import { readReview } from '@/features/content/rules/reviewState'
import { capacityProblem } from '@/features/events/rules/capacity'
import { entryProblem } from '@/features/events/rules/entryLock'
import { questionsOf, readQuestions } from '@/features/events/rules/eventQuestions'
import { readEventSettings } from '@/features/events/rules/eventSettings'
import { answerRules, matchAnswers, type AnsweredQuestion } from '@/toolkit/rules/questions'
import { refuse } from '../../../api/answers'
import { check } from '../../../api/check'
import { owner, signedIn, type SignedInContext } from '../../../api/endpoints'
import type { Values } from '../../../api/field'
import { choice, flag, id, json, list, record, text, unread, whole } from '../../../api/fields'
import type { Resources } from '../../../resources'
import { timestamp, type Database } from '../../../storage/database'
import { visibleItem } from '../../content/ownItem'
import { notify } from '../../notifications/notifications'
import { countGoing } from '../eventRecord'
import { statusOf, type StoredEvent } from '../events'
import { visibleEvent } from './visibleEvent'

/**
 * Whether someone is going is kept apart from the approval: '0' waits, '1' may come and '2' was
 * turned away. Someone turned away can still have is_going '1'.
 */
interface StoredGuest {
  id: string
  user_id: string
  is_going: string
  guest_user: number
  guest_approval_status: string
}

/**
 * Leaving out the number of guests means none, so a person who confirms again without it gives up
 * the guests they had named.
 */
const rsvp = {
  event_id: id,
  going: flag,
  guest_user: whole(0, 10_000).or(0),
  user_questionnaire: json(list(record({ question: text(1000), answer: text(2000).or('') }), 100)).or([]),
}

/** Refuses whoever can't come, or can't bring that many, by the rules that the app has already shown them. */
function checkEntry(db: Database, event: StoredEvent, guests: number, before?: StoredGuest) {
  const settings = readEventSettings(event)
  const closed = entryProblem({ ...event, ...settings, review: readReview(statusOf(event)) })
  // What this person already holds is passed along with the total, so that they aren't counted
  // twice. With all five of five places taken, one of the five can still confirm.
  const places = {
    placesTaken: countGoing(db, event.event_id),
    going: before?.is_going === '1',
    guests: before?.guest_user ?? 0,
  }
  // A reason that closes the event comes before one about places: whoever is too late isn't told
  // how many spots are left.
  const problem = closed?.text ?? capacityProblem({ ...event, ...settings, ...places }, guests)
  if (problem) throw refuse(problem)
}

/** The event's own questions, with what this person has sent to them. */
function answersTo(event: StoredEvent, sent: readonly AnsweredQuestion[], user_name: string) {
  // The questions come from the event and not from the request, so what is sent is matched to what
  // the host asked.
  const questions = questionsOf({ ...readEventSettings(event), questions: readQuestions(event.questionnaire) })
  const { answered } = matchAnswers(questions, sent)
  check(answerRules(answered))
  // Each answer carries the person's name, since the host reads them apart from the guest's
  // record. Without questions this is an empty string, which QUESTION_LIST leaves out.
  return answered.length
    ? JSON.stringify(answered.map(({ question, answer }) => ({ question, answer, user_name })))
    : ''
}

/** Whoever comes anew answers the questions and may have to wait. Who was turned away stays so, and no host is told. */
function join({ db, outbox, fields, user }: SignedInContext<typeof rsvp>, event: StoredEvent, before?: StoredGuest) {
  const { event_id, event_name } = event
  const waits = readEventSettings(event).approvesGuests
  const isTurnedAway = before?.guest_approval_status === '2'
  // An earlier refusal wins over the event's setting, even if the event no longer approves guests.
  // An approval doesn't last in the same way: a guest who was approved, left and comes back to an
  // event that approves guests has '0' again and waits.
  const guest = {
    is_going: '1',
    guest_user: fields.guest_user,
    guest_approval_status: isTurnedAway ? '2' : waits ? '0' : '1',
    user_questionnaire: answersTo(event, fields.user_questionnaire, user.first_name),
  }
  // Whoever returns keeps their row and its created_at, and so their old position in the guest
  // lists.
  if (before) db.update('event_guest', { id: before.id }, guest)
  else db.insert('event_guest', { id: db.newId(), event_id, user_id: user.user_id, ...guest, created_at: timestamp() })
  if (isTurnedAway) return
  notify(db, outbox, event.user_id, {
    title: event_name,
    body: `${user.first_name} ${waits ? 'would like to come, and waits for your approval.' : 'is going.'}`,
    data: { type: 'EVENT_DETAILS', id: event_id },
  })
}

const decisions = { 1: 'has been approved', 2: 'has not been approved' }

const decision = { event_id: id, id, guest_approval: choice('1', '2') }

/** Lets a guest come who waits for that, or turns them away, even if they could come before. They hear of it. */
export function decideOnGuest({ db, outbox }: Resources, decided: Values<typeof decision>) {
  const { event_id, guest_approval } = decided
  // Looks for the guest within the given event. The endpoint checks who owns that event, so
  // without this condition a host could decide about guests of someone else's. A guest who has
  // withdrawn isn't found either.
  const guest = db.get<StoredGuest & { event_name: string }>(
    `SELECT event_guest.*, event_name FROM event_guest JOIN event USING (event_id)
     WHERE id = ? AND event_id = ? AND is_going = '1'`,
    decided.id,
    event_id,
  )
  if (!guest) throw refuse('This guest is no longer coming.')
  // Repeating a decision ends here, so the guest isn't told twice. Going from '1' to '2' or back
  // is a change and does go on.
  if (guest.guest_approval_status === guest_approval) return
  db.update('event_guest', { id: guest.id }, { guest_approval_status: guest_approval })
  notify(db, outbox, guest.user_id, {
    title: guest.event_name,
    body: `Your RSVP ${decisions[guest_approval]}.`,
    data: { type: 'EVENT_DETAILS', id: event_id },
  })
}

export const rsvpEndpoints = [
  signedIn(EVENT_APIS.GOING_IN_EVENT, { ...rsvp, ...unread('guest_approval') }, (context) => {
    const { db, fields, user } = context
    const event = visibleEvent(context, fields.event_id)
    if (event.user_id === user.user_id) throw refuse('You are the host of this event.')
    const before = db.get<StoredGuest>(
      'SELECT * FROM event_guest WHERE event_id = ? AND user_id = ?',
      event.event_id,
      user.user_id,
    )
    const wasGoing = before?.is_going === '1'
    // Withdrawing comes before the entry check, so it also works when the event is full or has
    // started. The status and answers stay in the row. Someone who never answered leaves no trace
    // by saying no, and isn't among those not going.
    if (!fields.going) {
      if (before) db.update('event_guest', { id: before.id }, { is_going: '0', guest_user: 0 })
      return
    }
    // Nothing is awaited between this count of places and the write below, so two requests in one
    // process can't both take the last place.
    checkEntry(db, event, fields.guest_user, before)
    // The first answers and the host's decision stay.
    if (wasGoing) db.update('event_guest', { id: before.id }, { guest_user: fields.guest_user })
    else join(context, event, before)
  }),

  owner(
    EVENT_APIS.CHANGE_GUEST_STATUS,
    decision,
    (context) => visibleItem(context, 'event', context.fields.event_id)?.owner,
    (context) => decideOnGuest(context, context.fields),
  ),
]
