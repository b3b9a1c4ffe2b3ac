import type { Outcome } from '@/core/api/answer'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppSelector } from '@/core/store/hooks'
import { mixedPosts } from '@/features/posts/postKind'
import { readPost } from '@/features/posts/readPost'
import { shareKind } from '@/features/sharing/shareKind'
import { useList } from '@/toolkit/lists/useList'
import type { LoaderOptions } from '@/toolkit/screens/useLoader'
import type { CommunityPostRecord } from './types'

/** What was shared into communities. `load` gets the place of the user too. */
export function useSharedPosts(
  key: string,
  load: (query: { page: number; zipcode: string }) => Promise<Outcome<CommunityPostRecord[]>>,
  options?: Pick<LoaderOptions, 'reloadsOnReturn' | 'followsPushes'>,
) {
  const zipcode = useAppSelector(shoppingZip)
  return useList({
    ...options,
    ...mixedPosts,
    alsoHolds: [...mixedPosts.alsoHolds, shareKind],
    key: `${key} ${zipcode}`,
    loadPage: (page) => load({ page, zipcode }),
    read: (row) => readPost(row, 'SharePostType'),
  })
}
