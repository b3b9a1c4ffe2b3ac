import { useMark } from '@/core/store/useMark'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { events } from './events'
import { wishlistEvent } from './requests'
import type { EventSummary } from './types'

/** The state and the action of an event's bookmark. A guest's press opens the login. */
export function useSavedEvent({ event_id, saved }: Pick<EventSummary, 'event_id' | 'saved'>) {
  const requireLogin = useRequireLogin()
  const setSaved = useMark(events, event_id, 'saved', (on) => wishlistEvent({ event_id, wishlist: on ? '1' : '0' }))

  return {
    label: saved ? 'Remove from saved' : 'Save',
    toggle: () => requireLogin(() => setSaved(!saved)),
  }
}
