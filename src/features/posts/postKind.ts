import { recordKind } from '@/core/store/recordKind'
import { dealKind } from '@/features/deals/dealKind'
import { eventKind } from '@/features/events/eventKind'
import { jobKind } from '@/features/jobs/jobKind'
import { productKind } from '@/features/product/productKind'
import { AppImages } from '@/toolkit/theme/images'
import type { Post } from './types'

export const postKind = recordKind<Post>('post', {
  idOf: (post) => post.post_id,
  picture: AppImages.noPosts,
  counts: { liked: 'likes' },
})

/** For `useList`, where the cards of a list are of all kinds. */
export const mixedPosts = { kind: postKind, alsoHolds: [productKind, eventKind, dealKind, jobKind] }
