import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** Sends the media of a record. */
export const uploadMedia = post(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
