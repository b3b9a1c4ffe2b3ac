import { alert } from '@/core/signals/overlays'
import type { AppDispatch } from '@/core/store/state'
import { eventDetails } from '../eventDetails'

/** Says why somebody can't come, or can't bring that many. There is nothing to choose: both buttons do the same. */
export const tellNoRoom = (event_id: string, problem: string, onClick?: () => void) => (dispatch: AppDispatch) => {
  alert('Going', problem, [
    { text: 'Cancel', onClick, isWayOut: true },
    { text: 'OK', onClick },
  ])
  // Somebody may have given up their place since the page was opened.
  void dispatch(eventDetails.ask(event_id))
}
