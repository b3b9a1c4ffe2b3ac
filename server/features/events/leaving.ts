/*
 * Settles what a departing account leaves in events: it names the columns that hold the account's
 * id, tells of the cancellation of events still to come, then deletes the account's events.
 */
import type { Leaving } from '../../leaving'
import { deleteItemsOf } from '../content/deleteItem'
import { eventStates, type StoredEvent } from './events'
import { tellOfCancellation } from './save/tellExpected'

export const eventsLeaving: Leaving = {
  erases: [
    'event.user_id',
    'event_host.user_id',
    'event_performer.user_id',
    'event_code_try.user_id',
    'event_guest.user_id',
    'event_view.user_id',
    'event_interest.user_id',
    'event_wishlist.user_id',
  ],
  leave(resources, { user_id }) {
    const isComing = `SELECT * FROM event WHERE user_id = ? AND state = ? AND ends_at > ?`
    for (const event of resources.db.all<StoredEvent>(isComing, user_id, eventStates.approved, new Date())) {
      tellOfCancellation(resources, event)
    }
    // Comes after the loop, whose query needs the event rows to be there still.
    deleteItemsOf(resources, 'event', user_id)
  },
}
