import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { useReopened } from '@/toolkit/screens/useReopened'
import { eventDetails } from '../eventDetails'
import { viewEvent } from './requests'

/**
 * What goes with a visit to an event's page. It counts once, however the page was opened, and only if there is something to
 * see. `opened` is the route's parameters: they are new when a push leads to the event that is already open, and has news.
 */
export function useEventVisit(event_id: string, opened: object, isThere: boolean) {
  const dispatch = useAppDispatch()

  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  useEffect(() => {
    if (isThere) void viewEvent({ event_id, viewed: '1' })
  }, [event_id, isThere])

  useReopened(opened, () => void dispatch(eventDetails.ask(event_id)))
}
