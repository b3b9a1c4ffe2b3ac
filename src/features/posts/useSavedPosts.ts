import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useUser } from '@/core/store/hooks'
import { useList } from '@/toolkit/lists/useList'
import type { LoaderOptions } from '@/toolkit/screens/useLoader'
import { postKind } from './postKind'
import { readStory } from './readPost'

const savedfeedData = post(feedcategoriesApi.SAVED_FEED_DATA)

/** The posts that the user has saved, for a `SavedPostList`. */
export const useSavedPosts = (options?: Pick<LoaderOptions, 'reloadsOnReturn'>) =>
  useList({
    key: useUser() && 'saved posts',
    kind: postKind,
    load: () => savedfeedData(),
    // Its rows may have no more than a title and media.
    read: (row) => readStory({ ...row, saved: '1' }),
    only: (post) => !!post.saved,
    ...options,
  })
