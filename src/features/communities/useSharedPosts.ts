import type { Outcome } from '@/core/api/answer'
import { useAppSelector, useUser } from '@/core/store/hooks'
import { mixedPosts } from '@/features/posts/posts'
import { readPost } from '@/features/posts/readPost'
import { useList } from '@/toolkit/lists/useList'
import type { LoaderOptions } from '@/toolkit/screens/useLoader'
import type { CommunityPostRecord } from './types'

/** What was shared into communities. `load` gets the place of the user too. */
export function useSharedPosts(
  key: string,
  load: (query: { page: number; zipcode: string }) => Promise<Outcome<CommunityPostRecord[]>>,
  options?: Pick<LoaderOptions, 'reloadsOnReturn'>,
) {
  const home = useUser()?.zipcode
  const shoppingPlace = useAppSelector((state) => state.user.userCurrentLocation?.zip)
  const zipcode = home || shoppingPlace || ''
  return useList({
    ...options,
    ...mixedPosts,
    key: `${key} ${zipcode}`,
    load: (page) => load({ page, zipcode }),
    read: (row) => readPost(row, 'SharePostType'),
    pageSize: 20,
  })
}
