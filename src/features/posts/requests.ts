import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { FeedView } from './types'

/** A seller's posts, for everybody. */
export const getSellerPosts = post(feedcategoriesApi.SELLER_FEED_LIST_DATA, { emptyUserForGuests: true })

export const likePost = post(feedcategoriesApi.LIKE_FEED, { repeats: true })
export const bookmarkPost = post(feedcategoriesApi.FEED_SAVE, { repeats: true })

const countFeedView = post(feedcategoriesApi.FEED_ANALYTICS, { background: true, emptyUserForGuests: true })
export const feedViewCountAdd = (view: FeedView) => countFeedView({ ...view, view: '1' })
