import { useAppDispatch } from '@/core/store/hooks'
import { eventDetails } from '../eventDetails'
import { events } from '../events'
import type { EventSummary } from '../types'

/**
 * For what the user does with an event. Its page then shows what the server has, even after a refusal: somebody else may
 * have been faster. `changes` is what the event's lists have to know. Resolves with whether it was done.
 */
export function useEventUpdate(event_id: string) {
  const dispatch = useAppDispatch()
  return async (write: Promise<{ ok: boolean; failure?: unknown }>, changes: Partial<EventSummary> = {}) => {
    const { ok, failure } = await write
    if (ok) dispatch(events.changed(event_id, changes))
    if (!failure) await dispatch(eventDetails.ask(event_id))
    return ok
  }
}
