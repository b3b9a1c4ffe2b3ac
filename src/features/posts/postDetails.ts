import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { getSellerProfile } from '@/features/people/sellerProfiles'
import { postKind } from './postKind'
import { readPostDetails } from './readPost'

/** The page shows a refusal itself. */
const getPostDetails = post(feedcategoriesApi.FEED_DETAIL, { quiet: true, read: readPostDetails })

/** The record may have no more of the author than the id. */
export const postDetails = detailRecords(postKind, async (story_id) => {
  const post = await getPostDetails({ story_id })
  if (!post.data || post.data.author.first_name) return post
  const { data: seller } = await getSellerProfile({ seller_id: post.data.author.user_id })
  return seller ? { ...post, data: { ...post.data, author: seller } } : post
})
