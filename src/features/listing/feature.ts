import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later(
  'Sell something',
  'addDetail1',
  'addDetail2',
  'addDetail3',
  'addDetail4',
  'AddShippingForListing',
  'addDetail5',
  'categoryScreen',
  'childCategory',
  'uploadImage',
  'AdPreviewScreen',
  'congratulationScreen',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const listing = { routes } satisfies Feature
