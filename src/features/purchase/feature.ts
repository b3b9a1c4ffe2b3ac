import type { Feature } from '@/navigation/registry'
import { buyNowReducer } from './buyNowSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    productDetail2Screen: { product_id: string }
  }
}

/** Of a purchase and of its delivery. */
const drafts = ['buyNow', 'D2DBuyer', 'homeDelivery'] as const

export const purchase = {
  routes: { productDetail2Screen: () => import('./screens/BuyStep') },
  ids: { productDetail2Screen: 'product_id' },
  slices: { buyNow: buyNowReducer },
  flows: [
    {
      drafts,
      begins: {
        productDetail2Screen: () => true,
        MakeOffer: () => true,
        // For the change of an order.
        VicinoraD2DOfferAddress: ({ draft }) => draft !== undefined,
      },
      steps: [
        'AddHomeDeliveryAddress',
        'VicinoraD2DOfferAddress',
        'VicinoraD2DOfferItems',
        'VicinoraD2DOfferItemForm',
        'VicinoraD2DOfferSelectDateAndTime',
        'confirmOrderScreen',
        'confirmPurchaseScreen',
        'addShippingDetails',
      ],
    },
    {
      drafts,
      begins: { confirmOrderScreen: ({ product_id }) => product_id !== undefined },
      steps: ['addShippingDetails'],
      lastsFor: ({ product_id }) => `checkout of ${product_id}`,
    },
  ],
  slots: {
    directCheckout: async () => (await import('./checkOutDirectly')).checkOutDirectly,
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { purchase: () => import('./samples/PurchaseSamples') } : undefined,
  },
} satisfies Feature
