import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later(
  'Marketplace',
  'introScreen',
  'ProductList',
  'homeCategory',
  'homeScreen',
  'categorisedProducts',
  'searchScreen',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const marketplace: Feature = { routes }
