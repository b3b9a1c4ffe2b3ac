import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { noReason } from '@/core/api/requestProblems'

/** Asks what a code makes of the items' amount. It stores nothing, and a refusal is the caller's to show. */
export const checkPromoCode = post(productApi.ADD_PROMOCDE, { quiet: true, defaultMessage: noReason })
