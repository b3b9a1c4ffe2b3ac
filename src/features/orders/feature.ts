import { badgeCountsReducer } from '@/features/orderRecord/badgeCounts'
import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later('Orders', 'notificationScreen', 'DisputeOrder')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    /** `fromConfirmOrder` is for the page that follows a purchase: Back leads to the marketplace. */
    BuyOrderDetail: { order_id: string; fromConfirmOrder?: boolean }
    CancelAndRedundStepOne: { order_id: string }
    /** The seller has chosen `quantity` and `reason`. With `cancel_d2d` the buyer cancels only the delivery. */
    CancelAndRedundStepTwo: { order_id: string; quantity?: number; reason?: string; cancel_d2d?: boolean }
    DisputeOrder: { order_id: string }
  }
}

export const orders = {
  routes: {
    ...routes,
    BuyOrderDetail: () => import('./page/OrderPage'),
    CancelAndRedundStepOne: () => import('./cancel/ChooseRefund'),
    CancelAndRedundStepTwo: () => import('./cancel/RefundSummary'),
  },
  ids: {
    BuyOrderDetail: 'order_id',
    CancelAndRedundStepOne: 'order_id',
    CancelAndRedundStepTwo: 'order_id',
    DisputeOrder: 'order_id',
  },
  slices: { badgeCounts: badgeCountsReducer },
  slots: {
    chatBadge: (state) => state.badgeCounts.sellingOffer,
    opensNotified: { order: async () => (await import('./openNotifiedOrder')).openNotifiedOrder },
  },
} satisfies Feature
