import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later('Stores', 'SellerLocationScreen', 'SellerProfileScreen')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    /** The category that was chosen for its lists. Empty for all. */
    SellerStoreSearch: { category_id: string; category_name: string } | undefined
    SearchStoreCategoryScreen: undefined
    /**
     * Somebody's store. `profile` is its `sellerId` too, or a link that ends in it. `isPublicProfile` shows the user's own
     * as visitors see it, with what the form of their business page holds.
     */
    SellerProductsList: { sellerId?: string; profile?: string; isPublicProfile?: boolean }
  }
}

export const stores = {
  routes: {
    ...routes,
    SellerStoreSearch: () => import('./search/SellerStoreSearch'),
    SearchStoreCategoryScreen: () => import('./search/SearchStoreCategoryScreen'),
    SellerProductsList: () => import('./page/StorePage'),
  },
  ids: { SellerProductsList: 'sellerId' },
} satisfies Feature
