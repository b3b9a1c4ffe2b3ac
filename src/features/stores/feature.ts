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
    /**
     * Somebody's store. `profile` is its `sellerId` too, or a link that ends in it. `isPublicProfile` shows the user's own
     * as visitors see it, with what the form of their business page holds.
     */
    SellerProductsList: { sellerId?: string; profile?: string; isPublicProfile?: boolean }
  }
}

export const stores = {
  routes,
  ids: { SellerProductsList: 'sellerId' },
} satisfies Feature
