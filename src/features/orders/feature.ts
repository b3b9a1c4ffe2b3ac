import { badgeCountsReducer } from '@/features/orderRecord/badgeCounts'
import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later(
  'Orders',
  'notificationScreen',
  'DisputeOrder',
  'CancelAndRedundStepOne',
  'CancelAndRedundStepTwo',
  'BuyOrderDetail',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    BuyOrderDetail: { order_id: string; fromSellOrderList?: boolean }
  }
}

export const orders = {
  routes,
  ids: { BuyOrderDetail: 'order_id' },
  slices: { badgeCounts: badgeCountsReducer },
  slots: {
    chatBadge: (state) => state.badgeCounts.sellingOffer,
    opensNotified: { order: async () => (await import('./openOrder')).openNotifiedOrder },
  },
} satisfies Feature
