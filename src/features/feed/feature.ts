import type { Feature } from '@/navigation/registry'

declare module '@/navigation/routes' {
  interface RouteParams {
    FeedPage: undefined
  }
}

export const feed = { routes: { FeedPage: () => import('./page/FeedPage') } } satisfies Feature
