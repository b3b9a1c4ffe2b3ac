import { createAction } from '@reduxjs/toolkit'
import type { LocationRecord } from '@/core/types'

/** The place chosen for the listing that is being written. Its form hears this and takes it over. */
export const setListingPlace = createAction<Pick<LocationRecord, 'zip' | 'address'>>('LISTING_SET_PLACE')

/** Whoever sells from another place has to arrange the delivery from door to door anew. */
export const clearD2DListing = createAction('D2D_LISTING_CLEAR')
