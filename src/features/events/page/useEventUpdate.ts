import type { Outcome } from '@/core/api/answer'
import { useAppDispatch } from '@/core/store/hooks'
import { eventDetails } from '../eventDetails'
import { eventKind } from '../eventKind'
import type { EventSummary } from '../types'

/**
 * For what the user does with an event. Its page then shows what the server has, even after a refusal, since somebody else
 * may have been faster, or a lost answer, since it may be done all the same. `changes` is what the event's lists have to
 * know. Resolves with whether it was done.
 */
export function useEventUpdate(event_id: string) {
  const dispatch = useAppDispatch()
  return async (
    write: Promise<Pick<Outcome<unknown>, 'ok' | 'sent' | 'failure'>>,
    changes: Partial<EventSummary> = {},
  ) => {
    const { ok, sent, failure } = await write
    if (ok) dispatch(eventKind.changed(event_id, changes))
    if (sent && failure !== 'expired') await dispatch(eventDetails.ask(event_id))
    return ok
  }
}
