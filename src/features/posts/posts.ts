import { recordKind } from '@/core/store/recordKind'
import { deals } from '@/features/deals/deals'
import { events } from '@/features/events/events'
import { jobs } from '@/features/jobs/jobs'
import { products } from '@/features/product/products'
import { AppImages } from '@/toolkit/theme/images'
import type { Post } from './types'

export const posts = recordKind<Post>('post', {
  idOf: (post) => post.post_id,
  picture: AppImages.noPosts,
  counts: { liked: 'likes' },
})

/** For `useList`, where the cards of a list are of all kinds. */
export const mixedPosts = { kind: posts, alsoHolds: [products, events, deals, jobs] }
