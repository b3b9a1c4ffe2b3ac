import { rowsOf } from '@/core/api/answer'
import { authApi, productApi, settingsApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { noReason } from '@/core/api/requestProblems'
import { editing } from '@/features/content/editing'
import { pick } from '@/toolkit/rules/pick'
import type { SavedProduct } from './types'

export const addProduct = post(productApi.ADD_PRODUCT, {
  once: true,
  uncertain: { doing: 'listing your product', later: 'your listing is added', mayStay: true },
  read: (record): SavedProduct => pick(record, 'product_id', 'sharable_link'),
})

export const editProduct = editing(
  'product_id',
  post(productApi.EDIT_PRODUCT, {
    once: true,
    uncertain: { doing: 'editing your listing', later: 'your listing is successfully edited', mayStay: true },
  }),
)

export const fetchProductDropOffList = post(productApi.PRODUCT_DROPOFF, { read: rowsOf })

export const fetchShippoParcelList = post(productApi.SHIPPO_PARCEL_LIST, { read: rowsOf })

/** Whether drivers collect in a zip code. A seller who hasn't asked for one isn't told that they don't. */
export const checkVicinoraD2DAvailable = post(VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE, { quiet: true })

/** The commission on a product at this price. */
export const getCommission = post(settingsApi.COMMISSION, { defaultMessage: noReason })

/** Records that the user was asked today to review the app in the app store. */
export const reviewStoreLastGivenUpdate = post(authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE, {
  background: true,
  repeats: false,
})
