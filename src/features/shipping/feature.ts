import type { Feature } from '@/navigation/registry'
import { homeDeliveryReducer } from './homeDeliverySlice'
import { payoutReducer } from './payoutSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    addShippingDetails: { fromOffer?: boolean } | undefined
    AddHomeDeliveryAddress: { product_id: string; fromOffer: boolean } | { order_id: string }
    HomeDeliveryDetail: { order_id: string }
    Payout: undefined
    AddBankDetail: undefined
  }
}

export const shipping = {
  routes: {
    addShippingDetails: () => import('./address/AddShippingDetails'),
    AddHomeDeliveryAddress: () => import('./homeDelivery/AddHomeDeliveryAddress'),
    HomeDeliveryDetail: () => import('./homeDelivery/HomeDeliveryDetail'),
    Payout: () => import('./payout/Payout'),
    AddBankDetail: () => import('./payout/AddBankDetail'),
  },
  ids: { HomeDeliveryDetail: 'order_id' },
  flows: [
    {
      drafts: ['homeDelivery'],
      begins: { AddHomeDeliveryAddress: (params) => 'order_id' in params },
      steps: ['HomeDeliveryDetail'],
      lastsFor: ({ order_id }) => `delivery of ${order_id}`,
    },
  ],
  slices: { homeDelivery: homeDeliveryReducer, payout: payoutReducer },
} satisfies Feature
