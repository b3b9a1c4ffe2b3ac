import { authApi, settingsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { CommissionRecord } from './types'

/** The commission on a product at this price. */
export const getCommission = post<CommissionRecord, { price: string }>(settingsApi.COMMISSION)

/** Records that the user was asked today to review the app in the app store. */
export const reviewStoreLastGivenUpdate = post<unknown>(authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE, { ungated: true })
