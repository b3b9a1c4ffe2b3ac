import type { AppState } from '@/core/store/state'

/** Where the feed comes from: around the user's home, or else around the place that was chosen for shopping. */
export const feedZip = ({ user: { userData, userCurrentLocation } }: AppState) =>
  userData?.zipcode || userCurrentLocation?.zip || ''
