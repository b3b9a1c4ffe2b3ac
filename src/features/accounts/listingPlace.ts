import { createAction } from '@reduxjs/toolkit'
import type { LocationRecord } from '@/core/types'

/** Sets the place of the listing that is being edited. */
export const setListingPlace = createAction<Pick<LocationRecord, 'zip' | 'address'>>('LISTING_SET_PLACE')

/** Clears a listing's door-to-door delivery, which depends on its place. */
export const clearD2DListing = createAction('D2D_LISTING_CLEAR')
