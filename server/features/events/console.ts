/*
 * Builds console actions that answer in somebody's place: a host decides on a waiting guest, or a
 * performer replies to an invitation. The queries join the event's id and the answer's id into one
 * choice, and decide and answerAs split it again before they call the functions of the event
 * pages. A change to that format has to be made on both sides.
 */
import { guestDecision } from '@/features/events/rules/eventCodes'
import type { Resources } from '../../resources'
import { actingAs, answerActions } from '../accounts/playedPeople'
import { eventClockActions } from './page/eventClock'
import { acceptInvitation, turnDownInvitation } from './page/performers'
import { decideOnGuest } from './page/rsvps'

/** Somebody's answer to an event that is still to come. Its choice is named by both: "2003 4711". */
const openAnswers = (table: string, id: string) =>
  `event_id || ' ' || ${id} AS id, event_name AS title, ${table}.created_at AS at
   FROM event CROSS JOIN ${table} USING (event_id)
   WHERE ends_at > strftime('%Y-%m-%d %H:%M:%S') AND state = '1'`

/**
 * From "2003 4711" this takes event_id '2003' and id '4711'. The decision is fixed when the action
 * is built, and the choice comes when it is run.
 */
const decide = (guest_approval: '1' | '2') => (resources: Resources, choice: string) => {
  const [event_id = '', id = ''] = choice.split(' ')
  return decideOnGuest(resources, { event_id, id, guest_approval })
}

const answerAs = (answer: typeof acceptInvitation) => (resources: Resources, choice: string) => {
  const [event_id = '', participate_id = ''] = choice.split(' ')
  const key = { event_id, participate_id }
  // An invitation is answered as the performer it went to, so their user id is looked up first.
  // The row must exist, which holds for choices taken from the query below.
  const { user_id } = resources.db.get<{ user_id: string }>(
    'SELECT user_id FROM event_performer WHERE participate_id = ?',
    participate_id,
  )!
  return answer(actingAs(resources, user_id, { ...key, accept_note: '' }))
}

/**
 * openAnswers supplies the rest of the SELECT and ends inside its WHERE clause, so each query puts
 * its own columns before it and can add conditions after it with AND alone.
 */
export const eventActions = [
  ...answerActions(
    `SELECT event_guest.user_id AS "from", event.user_id AS "to", ${openAnswers('event_guest', 'id')}
       AND is_going = '1' AND guest_approval_status = '${guestDecision.waiting}'`,
    [
      { label: 'Approve a guest', agrees: 'approves the guest', run: decide(guestDecision.approved) },
      { label: 'Turn a guest away', run: decide(guestDecision.rejected) },
    ],
  ),
  ...answerActions(
    `SELECT event.user_id AS "from", event_performer.user_id AS "to", ${openAnswers('event_performer', 'participate_id')}
       AND NOT has_accepted`,
    [
      { label: 'Accept an invitation', agrees: 'accepts the invitation', run: answerAs(acceptInvitation) },
      { label: 'Turn an invitation down', run: answerAs(turnDownInvitation) },
    ],
  ),
  ...eventClockActions,
]
