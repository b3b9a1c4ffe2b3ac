import { detailRecords } from '@/core/store/detailRecords'
import { posts } from './posts'
import { readPostDetails } from './readPost'
import { getPostDetails } from './requests'

export const postDetails = detailRecords(posts, async (story_id) => {
  const outcome = await getPostDetails({ story_id })
  return { ...outcome, data: outcome.data && readPostDetails(outcome.data) }
})
