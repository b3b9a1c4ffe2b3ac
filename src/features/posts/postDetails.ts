import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { postKind } from './postKind'
import { readPostDetails } from './readPost'

/** The page shows a refusal itself. */
const getPostDetails = post(feedcategoriesApi.FEED_DETAIL, { quiet: true, read: readPostDetails })

export const postDetails = detailRecords(postKind, (story_id) => getPostDetails({ story_id }))
