import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { homeDeliveryReducer } from './homeDeliverySlice'

const routes = later(
  'Shipping and payouts',
  'addShippingDetails',
  'AddHomeDeliveryAddress',
  'HomeDeliveryDetail',
  'Payout',
  'AddBankDetail',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    HomeDeliveryDetail: { order_id: string }
  }
}

export const shipping = {
  routes,
  ids: { HomeDeliveryDetail: 'order_id' },
  slices: { homeDelivery: homeDeliveryReducer },
} satisfies Feature
