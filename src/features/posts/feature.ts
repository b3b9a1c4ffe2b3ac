import { later, type Feature, type ParamsOf } from '@/navigation/registry'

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
  }
}

export const posts = {
  routes,
  ids: { FeedDetailScreen: 'feed_id' },
} satisfies Feature
