import { toast } from '@/core/signals/overlays'

/** Follows the share step. The reviewer has the item first. */
export const tellGoingLive = (thing: 'Deal' | 'Event' | 'Product') =>
  toast(`Your ${thing} will go live shortly.`, { type: 'success', duration: 5000 })
