import { codeOf } from '@/features/content/kinds'
import type { Feature } from '@/navigation/registry'
import { productKind } from './productKind'
import { wishlistReducer } from './wishlistSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    /** `fromProfile` is for one's own listing: it leaves out the seller, the reviews and the buyer's buttons. */
    productDetail: { product_id: string; fromProfile?: boolean }
    productDetailViewOnly: { product_id: string; fromProfile?: boolean; fromMakeOffer?: boolean }
  }
}

export const product = {
  routes: {
    productDetail: () => import('./page/ProductPage'),
    productDetailViewOnly: () => import('./page/ReadOnlyPage'),
  },
  ids: { productDetail: 'product_id', productDetailViewOnly: 'product_id' },
  slices: { wishlist: wishlistReducer },
  slots: {
    mediaOwners: {
      [codeOf('UploadPostType', 'product')]: {
        read: async (product_id) => (await import('./requests')).getProductDetails(product_id),
        arrived: productKind.created,
      },
    },
    opensNotified: { product: async () => (await import('./openNotifiedProduct')).openNotifiedProduct },
  },
} satisfies Feature
