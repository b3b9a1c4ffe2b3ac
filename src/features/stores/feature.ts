import type { Feature } from '@/navigation/registry'

declare module '@/navigation/routes' {
  interface RouteParams {
    /** The category that was chosen for its lists. Empty for all. */
    SellerStoreSearch: { category_id?: string; category_name?: string } | undefined
    SearchStoreCategoryScreen: undefined
    /**
     * Somebody's store. `profile` is its `sellerId` too, or a link that ends in it. `isPublicProfile` shows the user's own
     * as visitors see it, with what the form of their business page holds.
     */
    SellerProductsList: { sellerId?: string; profile?: string; isPublicProfile?: boolean }
    SellerLocationScreen: undefined
    SellerProfileScreen: undefined
  }
}

export const stores = {
  routes: {
    SellerStoreSearch: () => import('./search/SellerStoreSearch'),
    SearchStoreCategoryScreen: () => import('./search/SearchStoreCategoryScreen'),
    SellerProductsList: () => import('./page/StorePage'),
    SellerLocationScreen: () => import('./placeholders/SellerLocationScreen'),
    SellerProfileScreen: () => import('./placeholders/SellerProfileScreen'),
  },
  ids: { SellerProductsList: 'sellerId' },
} satisfies Feature
