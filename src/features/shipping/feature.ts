import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { homeDeliveryReducer } from './homeDeliverySlice'

const coming = later('Shipping and payouts', 'HomeDeliveryDetail', 'Payout', 'AddBankDetail')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof coming> {
    addShippingDetails: { fromOffer?: boolean } | undefined
    AddHomeDeliveryAddress: { product_id: string; fromOffer: boolean } | { order_id: string }
    HomeDeliveryDetail: { order_id: string }
  }
}

export const shipping = {
  routes: {
    ...coming,
    addShippingDetails: () => import('./address/AddShippingDetails'),
    AddHomeDeliveryAddress: () => import('./homeDelivery/AddHomeDeliveryAddress'),
  },
  ids: { HomeDeliveryDetail: 'order_id' },
  slices: { homeDelivery: homeDeliveryReducer },
} satisfies Feature
