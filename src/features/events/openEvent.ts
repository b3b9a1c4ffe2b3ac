import type { AppDispatch, AppState } from '@/core/store/state'
import { openItem } from '@/features/content/openItem'
import { openPreloaded } from '@/toolkit/screens/openPreloaded'
import { preloadDetail } from '@/toolkit/screens/useDetail'
import { eventDetails } from './eventDetails'

/** Opens an event's page, with its record on the way. Guests are asked to log in first. */
export const openEvent = (event_id: string) => (dispatch: AppDispatch, getState: () => AppState) => {
  const open = () => openItem('event', event_id)
  if (getState().user.userData) dispatch(openPreloaded(preloadDetail(eventDetails, event_id), open))
  else open()
}
