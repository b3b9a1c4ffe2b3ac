import { useUser } from '@/core/store/hooks'
import { useList } from '@/toolkit/lists/useList'
import type { LoaderOptions } from '@/toolkit/screens/useLoader'
import { postKind } from './postKind'
import { readStory } from './readPost'
import { getSavedPosts } from './requests'

/** The posts that the user has saved, for a `SavedPostList`. */
export const useSavedPosts = (options?: Pick<LoaderOptions, 'reloadsOnReturn'>) =>
  useList({
    key: useUser() && 'saved posts',
    kind: postKind,
    load: () => getSavedPosts(),
    // Its rows may have no more than a title and media.
    read: (row) => readStory({ ...row, saved: '1' }),
    only: (post) => !!post.saved,
    ...options,
  })
