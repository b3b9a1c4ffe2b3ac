import { alert } from '@/core/signals/overlays'

/** Says why somebody can't come, or can't bring that many. There is nothing to choose: both buttons do the same. */
export const tellNoRoom = (problem: string, onClick?: () => void) =>
  alert('Going', problem, [
    { text: 'Cancel', onClick, isWayOut: true },
    { text: 'OK', onClick },
  ])
