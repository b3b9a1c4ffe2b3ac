import { authApi, BusinessApi, followApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'

/** The user's own business page. */
export const userBusiness = post(BusinessApi.USER_BUSINESS, { mayBeNone: true })

export const addFollow = post(followApi.ADD_FOLLOW, { repeats: true })
export const unFollow = post(followApi.UNFOLLOW, { repeats: true })
export const getFollowerList = post(followApi.FOLLOWER_LIST)
export const getFollowingList = post(followApi.FOLLOWING_LIST)
/** An existing server tells the counts with the profile alone. */
export const getFollowCounts = post(authApi.GET_PROFILE, {
  background: true,
  read: ({ followers, following }) => textFields({ followers, following }),
})
