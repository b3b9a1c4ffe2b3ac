import { codeOf } from '@/features/content/kinds'
import type { Feature } from '@/navigation/registry'
import { postKind } from './postKind'
import { postFormReducer } from './write/postFormSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    FeedDetailScreen: { feed_id: string }
    /** With an id, it loads that post for editing. */
    FeedAdd: { story_id?: string; communityId?: string; title?: string; startsInField?: boolean } | undefined
    FeedAdd2: undefined
    FeedCategories: undefined
    FeedListScreen: undefined
    SavedFeedScreen: undefined
  }
}

export const posts = {
  routes: {
    FeedDetailScreen: () => import('./page/PostPage'),
    FeedAdd: () => import('./write/ComposePost'),
    FeedAdd2: () => import('./write/TagStep'),
    FeedCategories: () => import('./write/PostTypes'),
    FeedListScreen: () => import('./mine/MyPosts'),
    SavedFeedScreen: () => import('./mine/SavedPosts'),
  },
  ids: { FeedDetailScreen: 'feed_id', FeedAdd: 'story_id' },
  slices: { feedcategoryList: postFormReducer },
  flows: [{ drafts: ['feedcategoryList'], begins: { FeedAdd: () => true }, steps: ['FeedAdd2', 'getCurrentLocation'] }],
  slots: {
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { posts: () => import('./samples/PostSamples') } : undefined,
    mediaOwners: {
      [codeOf('UploadPostType', 'post')]: {
        read: async (story_id) => (await import('./write/requests')).getStory(story_id),
        arrived: postKind.created,
      },
    },
  },
} satisfies Feature
