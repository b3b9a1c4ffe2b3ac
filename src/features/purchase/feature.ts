import type { Feature } from '@/navigation/registry'
import { buyNowReducer } from './buyNowSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    productDetail2Screen: { product_id: string }
  }
}

export const purchase = {
  routes: { productDetail2Screen: () => import('./screens/BuyStep') },
  ids: { productDetail2Screen: 'product_id' },
  slices: { buyNow: buyNowReducer },
  slots: {
    directCheckout: async () => (await import('./checkOutDirectly')).checkOutDirectly,
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { purchase: () => import('./samples/PurchaseSamples') } : undefined,
  },
} satisfies Feature
