import { BusinessApi, followApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'

/** The user's own business page. */
export const userBusiness = post(BusinessApi.USER_BUSINESS)

export const addFollow = post(followApi.ADD_FOLLOW, { repeats: true })
export const unFollow = post(followApi.UNFOLLOW, { repeats: true })
export const getFollowerList = post(followApi.FOLLOWER_LIST)
export const getFollowingList = post(followApi.FOLLOWING_LIST)
export const getFollowCounts = post(followApi.COUNT_FOLLOW, { background: true, read: textFields })
