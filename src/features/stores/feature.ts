import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later(
  'Stores',
  'SellerProductsList',
  'SearchStoreCategoryScreen',
  'SellerLocationScreen',
  'SellerProfileScreen',
  'SellerStoreSearch',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    SellerProductsList: { sellerId: string }
  }
}

export const stores = {
  routes,
  ids: { SellerProductsList: 'sellerId' },
} satisfies Feature
