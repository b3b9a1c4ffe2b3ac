import { useEffect } from 'react'
import { viewEvent } from './requests'

/** Counts a visit to an event's page: once, however it was opened, and only if there is something to see. */
export function useView(event_id: string, isThere: boolean) {
  useEffect(() => {
    if (isThere) void viewEvent({ event_id, viewed: '1' })
  }, [event_id, isThere])
}
