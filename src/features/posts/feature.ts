import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { startPost } from './startPost'
import { postFormReducer } from './write/postFormSlice'

const routes = later(
  'Home',
  'FeedListScreen',
  'SavedFeedScreen',
  'FeedDetailScreen',
  'FeedAdd',
  'FeedAdd2',
  'FeedCategories',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    FeedDetailScreen: { feed_id: string }
    /** With an id, it loads that post for editing. */
    FeedAdd: { story_id?: string; communityId?: string; title?: string } | undefined
    FeedAdd2: undefined
    FeedCategories: undefined
    FeedListScreen: undefined
    SavedFeedScreen: undefined
  }
}

export const posts = {
  routes,
  ids: { FeedDetailScreen: 'feed_id', FeedAdd: 'story_id' },
  slices: { feedcategoryList: postFormReducer },
  slots: { startNew: { post: startPost } },
} satisfies Feature
