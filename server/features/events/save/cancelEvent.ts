import { EVENT_APIS } from '@/core/api/endpoints'
import { longestNote } from '@/features/events/rules/notes'
import { owner } from '../../../api/endpoints'
import { id, text } from '../../../api/fields'
import { visibleItem } from '../../content/ownItem'
import { eventStates, findEvent, updateEvent } from '../events'
import { tellOfCancellation } from './tellExpected'

export const cancelEvent = owner(
  EVENT_APIS.CANCELEVENT,
  { event_id: id, cancel_reason: text(longestNote).or('') },
  (context) => visibleItem(context, 'event', context.fields.event_id)?.owner,
  (context) => {
    const { db, fields } = context
    const { event_id, cancel_reason } = fields
    const event = findEvent(db, event_id)!
    const isApproved = event.state === eventStates.approved
    if (!isApproved && event.state !== eventStates.pending) return
    // Everybody sees a cancelled event, but nobody what was never approved.
    const state = isApproved ? eventStates.cancelled : eventStates.rejected
    // Its reason tells it from what the reviewer has rejected, which an edit brings back.
    const reason = cancel_reason || (isApproved ? '' : 'Cancelled by its host.')
    updateEvent(db, event, { state, cancel_reason: reason })
    tellOfCancellation(context, event, cancel_reason)
  },
)
