/*
 * Serves the requests that come from an event's page: its details, the note that somebody has
 * viewed it, and their interest in it. Each handler takes the event from visibleEvent first and
 * goes on with that row, so the rule about who may open an event also guards what is written.
 */
import { EVENT_APIS } from '@/core/api/endpoints'
import { signedIn } from '../../../api/endpoints'
import { choice, flag, id } from '../../../api/fields'
import { noteMediaShown } from '../../content/media'
import { eventRecord } from '../eventRecord'
import { visibleEvent } from './visibleEvent'

export const visitEndpoints = [
  signedIn(EVENT_APIS.GET_EVENT_DETAILS, { event_id: id }, (context) => {
    const event = visibleEvent(context, context.fields.event_id)
    noteMediaShown(context, 'event', event.event_id, event.user_id)
    return eventRecord(context.db, event, context.user.user_id)
  }),

  /** A person counts once, however often they come. */
  signedIn(EVENT_APIS.VIEWED_EVENT, { event_id: id, viewed: choice('1') }, (context) => {
    const { event_id } = visibleEvent(context, context.fields.event_id)
    context.db.run(
      'INSERT INTO event_view (id, event_id, user_id) VALUES (?, ?, ?) ON CONFLICT DO NOTHING',
      context.db.newId(),
      event_id,
      context.user.user_id,
    )
  }),

  signedIn(EVENT_APIS.INTERESTED_IN_EVENT, { event_id: id, interested: flag }, (context) => {
    const { db, fields, user } = context
    const { event_id } = visibleEvent(context, fields.event_id)
    // The flag names the state that is wanted and doesn't toggle, so sending it twice changes
    // nothing more. Both statements take event and user in the same order.
    const change = fields.interested
      ? 'INSERT INTO event_interest (event_id, user_id) VALUES (?, ?) ON CONFLICT DO NOTHING'
      : 'DELETE FROM event_interest WHERE event_id = ? AND user_id = ?'
    db.run(change, event_id, user.user_id)
  }),
]
