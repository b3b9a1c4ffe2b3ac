import { authApi, settingsApi } from '@/core/endpoints'
import { post } from '@/core/post'
import type { CommissionRecord } from './types'

/** What the seller of a product at this price pays to Vicinora. */
export const getCommission = post<CommissionRecord, { price: string }>(settingsApi.COMMISSION)

/** Remembers that the person was asked today to review the app in its store. */
export const reviewStoreLastGivenUpdate = post<unknown>(authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE, { ungated: true })
