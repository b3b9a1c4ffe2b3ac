import { authApi, settingsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** The commission on a product at this price. */
export const getCommission = post(settingsApi.COMMISSION)

/** Records that the user was asked today to review the app in the app store. */
export const reviewStoreLastGivenUpdate = post(authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE, { background: true })
