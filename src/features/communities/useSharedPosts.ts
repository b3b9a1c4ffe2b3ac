import type { Outcome } from '@/core/api/answer'
import { useAppSelector, useUser } from '@/core/store/hooks'
import { posts } from '@/features/posts/posts'
import { readPost } from '@/features/posts/readPost'
import { useList } from '@/toolkit/lists/useList'
import type { CommunityPostRecord } from './types'

/** What was shared into communities. `load` gets the place of the user too. With a null key, nothing is loaded. */
export function useSharedPosts(
  key: string | null,
  load: (query: { page: number; zipcode: string }) => Promise<Outcome<CommunityPostRecord[]>>,
) {
  const home = useUser()?.zipcode
  const shoppingPlace = useAppSelector((state) => state.user.userCurrentLocation?.zip)
  const zipcode = home || shoppingPlace || ''
  return useList({
    key: key && `${key} ${zipcode}`,
    kind: posts,
    load: (page) => load({ page, zipcode }),
    read: (row) => readPost(row, 'SharePostType'),
    pageSize: 20,
  })
}
