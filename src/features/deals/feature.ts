import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later(
  'Deals',
  'DealsList',
  'CreateDeals',
  'CreateDealMore',
  'CreateDealMore1',
  'DealsDetails',
  'BuyDealsDetail',
  'ConfirmDeals',
  'UserDealList',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const deals = { routes } satisfies Feature
