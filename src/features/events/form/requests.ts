import { rowsOf } from '@/core/api/answer'
import { EVENT_APIS } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'
import { editing } from '@/features/content/editing'

export const addEvent = post(EVENT_APIS.ADD_EVENT, {
  once: true,
  uncertain: { doing: 'adding your event', later: 'your event is added', mayStay: true },
})

export const editEvent = editing(
  'event_id',
  post(EVENT_APIS.EDIT_EVENT, {
    once: true,
    uncertain: { doing: 'editing your event', later: 'your event is successfully edited', mayStay: true },
  }),
)

/** The form says by itself that there is no such account. */
export const checkCoHostEmail = get(EVENT_APIS.CHECKEMAIL, { quiet: true })

/** Who has performed at the user's events. Those of the event with this id are marked. */
export const getPerformers = post(EVENT_APIS.addPerformers, { read: rowsOf })
