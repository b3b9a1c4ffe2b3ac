import { useEffect, useEffectEvent, useRef } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { eventDetails } from '../eventDetails'
import { viewEvent } from './requests'

/**
 * What goes with each visit to an event's page. It counts once, however the page was opened, and only if there is something
 * to see. Others change an event while it is open, so it loads again when the user returns to it, from a push for one:
 * `opened` is the route's parameters, which are new then.
 */
export function useVisit(event_id: string, opened: object, isThere: boolean) {
  const dispatch = useAppDispatch()
  const isShown = useIsShown()
  const hasBeenShown = useRef(false)

  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  useEffect(() => {
    if (isThere) void viewEvent({ event_id, viewed: '1' })
  }, [event_id, isThere])

  const comeBack = useEffectEvent(() => {
    if (hasBeenShown.current) void dispatch(eventDetails.ask(event_id))
    hasBeenShown.current = true
  })
  useEffect(() => {
    if (isShown) comeBack()
  }, [isShown, opened])
}
