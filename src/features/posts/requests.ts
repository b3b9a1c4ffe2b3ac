import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { FeedView } from './types'

const countFeedView = post(feedcategoriesApi.FEED_ANALYTICS, { background: true, emptyUserForGuests: true })
export const feedViewCountAdd = (view: FeedView) => countFeedView({ ...view, view: '1' })
