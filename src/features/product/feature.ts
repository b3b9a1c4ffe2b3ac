import { codeOf } from '@/features/content/kinds'
import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { productReducer } from './productListSlice'
import { products } from './products'
import { wishlistReducer } from './wishlistSlice'

const routes = later('Product', 'productDetail', 'productDetailViewOnly')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    productDetail: { product_id: string; fromProfile?: boolean }
    productDetailViewOnly: { product_id: string }
  }
}

export const product = {
  routes,
  ids: { productDetail: 'product_id', productDetailViewOnly: 'product_id' },
  slices: { productList: productReducer, wishlist: wishlistReducer },
  slots: {
    afterUpload: { [codeOf('UploadPostType', 'product')]: products.created },
    opensNotified: { product: async () => (await import('./openNotifiedProduct')).openNotifiedProduct },
  },
} satisfies Feature
