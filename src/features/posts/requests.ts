import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { FeedView } from './types'

/** A seller's posts, for everybody. */
export const getSellerPosts = post(feedcategoriesApi.SELLER_FEED_LIST_DATA, { emptyUserForGuests: true })

export const getSavedPosts = post(feedcategoriesApi.SAVED_FEED_DATA)
/** The user's own, in all their states. */
export const getOwnPosts = post(feedcategoriesApi.FEED_FETCH_USER_FEED)

export const likePost = post(feedcategoriesApi.LIKE_FEED, { repeats: true })
export const bookmarkPost = post(feedcategoriesApi.FEED_SAVE, { repeats: true })

const countFeedView = post(feedcategoriesApi.FEED_ANALYTICS, {
  background: true,
  repeats: false,
  emptyUserForGuests: true,
})
export const feedViewCountAdd = (view: FeedView) => countFeedView({ ...view, view: '1' })
