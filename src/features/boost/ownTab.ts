import { PremiumTabApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** The user's premium tab, switched on or not. Without a tab or a membership it is refused, and no toast tells of it. */
export const getCustomTabData = post(PremiumTabApi.GET_CUSTOME_TAB)
