import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** Sends the media of a record. The strip shows a refusal by offering a retry. */
export const uploadMedia = post(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD, { quiet: true })
