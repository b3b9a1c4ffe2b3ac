import { later, type Feature, type ParamsOf } from '@/navigation/routes'
import { productReducer } from './productListSlice'

const routes = later('Product', 'productDetail', 'productDetailViewOnly', 'productDetail2Screen')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const product = {
  routes,
  slices: { productList: productReducer },
  slots: {
    opensNotified: { product: async () => (await import('./openProduct')).openProduct },
  },
} satisfies Feature
