import { mixedPosts } from '@/features/posts/postKind'
import { readPost } from '@/features/posts/readPost'
import type { Post, PostRow } from '@/features/posts/types'
import { getFeed } from '../requests'

export type FeedTab = 'forYou' | 'following'

/** What `useList` needs to load one of the two feeds. Each comes at once. */
export const feedQuery = (tab: FeedTab, zipcode: string) => ({
  key: `feed ${tab} ${zipcode}`,
  ...mixedPosts,
  load: () => getFeed({ zipcode, following: tab === 'following' ? '1' : '0' }),
  read: (row: PostRow) => readPost(row, 'FeedItemType'),
  pictureOf: ({ media: [first] }: Post) => first?.thumbnail ?? (first?.video ? undefined : first?.uri),
})
