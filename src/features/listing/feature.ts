import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { addProductReducer } from './addProductSlice'
import { startListing } from './startListing'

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

export const listing = {
  routes,
  slices: { addProduct: addProductReducer },
  slots: {
    startListing,
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { listing: () => import('./samples/ListingSamples') } : undefined,
  },
} satisfies Feature
