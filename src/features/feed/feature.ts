import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later('Home', 'FeedPage')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const feed = { routes } satisfies Feature
