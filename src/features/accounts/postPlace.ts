import { createAction } from '@reduxjs/toolkit'
import type { LocationRecord } from '@/core/types'

/** Tells the post from whose form a place was chosen. */
export const setPostPlace = createAction<Pick<LocationRecord, 'zip' | 'address'>>('POST_SET_PLACE')
