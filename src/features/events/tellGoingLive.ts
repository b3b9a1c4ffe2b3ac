import { toast } from '@/core/signals/overlays'

/** Follows each share of an event, also one in which nothing was chosen. */
export const tellGoingLive = () => toast('Your Event will go live shortly.', { type: 'success', duration: 5000 })
