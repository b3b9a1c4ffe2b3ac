import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useUser } from '@/core/store/hooks'
import { useList } from '@/toolkit/lists/useList'
import type { LoaderOptions } from '@/toolkit/screens/useLoader'
import { postKind } from './postKind'
import { readPost } from './readPost'

const savedfeedData = post(feedcategoriesApi.SAVED_FEED_DATA)

/** The posts that the user has saved, for a `SavedPostList`. */
export const useSavedPosts = (options?: Pick<LoaderOptions, 'reloadsOnReturn'>) =>
  useList({
    key: useUser() && 'saved posts',
    kind: postKind,
    load: () => savedfeedData(),
    read: (row) => readPost(row, 'FeedItemType'),
    only: (post) => post.saved,
    ...options,
  })
