import { readOutcome } from '@/core/api/answer'
import { detailRecords } from '@/core/store/detailRecords'
import { posts } from './posts'
import { readPostDetails } from './readPost'
import { getPostDetails } from './requests'

export const postDetails = detailRecords(posts, async (story_id) =>
  readOutcome(await getPostDetails({ story_id }), readPostDetails),
)
