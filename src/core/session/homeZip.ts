import type { AppState } from '../store/state'

/** Around which place things are looked for: the user's home, or else where they shop. */
export const homeZip = ({ user: { userData, userCurrentLocation } }: AppState) =>
  userData?.zipcode || userCurrentLocation?.zip || ''
