import { createAction } from '@reduxjs/toolkit'
import type { LocationRecord } from '@/core/types'

/** Sets the place of the listing that is being edited. */
export const setListingPlace = createAction<Pick<LocationRecord, 'zip' | 'address'>>('LISTING_SET_PLACE')

/** Clears the door-to-door delivery of a new listing, which depends on the seller's place. */
export const clearD2DListing = createAction('D2D_LISTING_CLEAR')
