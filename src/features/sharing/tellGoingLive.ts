import { toast } from '@/core/signals/overlays'

/** Follows the share step. The reviewer has the item first. */
export const tellGoingLive = (thing: 'Deal' | 'Event' | 'Job' | 'Product') =>
  toast(`Your ${thing} will go live shortly.`, { type: 'success', duration: 5000 })

/** Follows the save of something that is over or cancelled. It neither goes live nor is there to be shared. */
export const tellSaved = (thing: 'deal' | 'event') => toast(`Your ${thing} has been saved.`, { type: 'success' })
