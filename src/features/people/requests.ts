import { BusinessApi, followApi, sellerApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const getSellerProfile = post(sellerApi.GET_PROFILE, { emptyUserForGuests: true, quiet: true })

/** The user's own business page. */
export const userBusiness = post(BusinessApi.USER_BUSINESS)

export const addFollow = post(followApi.ADD_FOLLOW)
export const unFollow = post(followApi.UNFOLLOW)
export const getFollowerList = post(followApi.FOLLOWER_LIST)
export const getFollowingList = post(followApi.FOLLOWING_LIST)
export const getFollowCounts = post(followApi.COUNT_FOLLOW, { background: true })
