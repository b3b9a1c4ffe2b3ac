import type { AppState } from '../store/state'

/** Around which place a person is shown things, everywhere: the one chosen on this device, or else their account's. */
export const shoppingZip = ({ user: { userCurrentLocation, userData } }: Pick<AppState, 'user'>) =>
  userCurrentLocation?.zip || userData?.zipcode || ''

/** How headers name that place: "Austin, TX 78701". An account has no more than the zip code. */
export const shoppingPlace = (state: AppState) =>
  [state.user.userCurrentLocation?.address, shoppingZip(state)].filter(Boolean).join(' ') || 'Select Location'
