import { EVENT_APIS } from '@/core/api/endpoints'
import { longestNote } from '@/features/events/rules/notes'
import { owner } from '../../../api/endpoints'
import { id, text } from '../../../api/fields'
import { visibleItem } from '../../content/ownItem'
import { notify } from '../../notifications/notifications'
import { eventStates, findEvent, updateEvent } from '../events'

/** Everybody who plans to be there, as a guest or to perform. Those whom the host has turned away don't. */
const expected = `
  SELECT user_id FROM event_guest WHERE event_id = ?1 AND is_going = '1' AND guest_approval_status <> '2'
  UNION SELECT user_id FROM event_performer WHERE event_id = ?1 AND user_id IS NOT NULL
  EXCEPT SELECT user_id FROM event WHERE event_id = ?1`

export const cancelEvent = owner(
  EVENT_APIS.CANCELEVENT,
  { event_id: id, cancel_reason: text(longestNote).or('') },
  (context) => visibleItem(context, 'event', context.fields.event_id)?.owner,
  ({ db, outbox, fields: { event_id, cancel_reason } }) => {
    const event = findEvent(db, event_id)!
    const isApproved = event.state === eventStates.approved
    if (!isApproved && event.state !== eventStates.pending) return
    // Everybody sees a cancelled event, but nobody what was never approved.
    const state = isApproved ? eventStates.cancelled : eventStates.rejected
    updateEvent(db, event, { state, cancel_reason })

    const body = ['This event has been cancelled.', cancel_reason].filter(Boolean).join(' ')
    for (const { user_id } of db.all<{ user_id: string }>(expected, event_id)) {
      const data = { type: 'EVENT_DETAILS', id: event_id }
      notify(db, outbox, user_id, { title: event.event_name, body, data, email: true })
    }
  },
)
