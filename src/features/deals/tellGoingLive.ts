import { toast } from '@/core/signals/overlays'

/** Follows each share of a deal, also one in which nothing was chosen. */
export const tellGoingLive = () => toast('Your Deal will go live shortly.', { type: 'success', duration: 5000 })
