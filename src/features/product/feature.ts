import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later('Product', 'productDetail', 'productDetailViewOnly', 'productDetail2Screen')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const product: Feature = { routes }
