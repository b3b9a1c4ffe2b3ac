import type { storeReview as onPhones } from './storeReview'

/** A browser has no store. */
export const storeReview: typeof onPhones = { isAvailable: async () => false, ask: async () => false }
