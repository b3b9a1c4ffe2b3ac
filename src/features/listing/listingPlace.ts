import type { AppState } from '@/core/store/state'

/** Where the draft is offered: at its own place, which has no coordinates, or else where the seller is. */
export const listingPlace = ({ addProduct, user }: AppState) => addProduct.productLocation ?? user.userCurrentLocation
