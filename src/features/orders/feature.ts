import { badgeCountsReducer } from '@/features/orderRecord/badgeCounts'
import type { Feature } from '@/navigation/registry'
import { productListReducer, sellerOrderReducer } from './hub/filters'

declare module '@/navigation/routes' {
  interface RouteParams {
    /** `jumpTo` is a tab's index. With that of the purchases or the sales, `filter` becomes their filter. */
    notificationScreen: { jumpTo?: number; filter?: string } | undefined
    /** `fromConfirmOrder` is for the page that follows a purchase: Back leads to the marketplace. */
    BuyOrderDetail: { order_id: string; fromConfirmOrder?: boolean }
    CancelAndRedundStepOne: { order_id: string }
    /** The seller has chosen `quantity` and `reason`. With `cancel_d2d` the buyer cancels only the delivery. */
    CancelAndRedundStepTwo: { order_id: string; quantity?: number; reason?: string; cancel_d2d?: boolean }
    /** For an on-demand delivery, `order_id` is its `delivery_order_id`. */
    DisputeOrder: { order_id: string; onDemandDelivery?: boolean }
  }
}

export const orders = {
  routes: {
    notificationScreen: () => import('./hub/OrdersHub'),
    BuyOrderDetail: () => import('./page/OrderPage'),
    CancelAndRedundStepOne: () => import('./cancel/ChooseRefund'),
    CancelAndRedundStepTwo: () => import('./cancel/RefundSummary'),
    DisputeOrder: () => import('./dispute/DisputeOrder'),
  },
  ids: {
    BuyOrderDetail: 'order_id',
    CancelAndRedundStepOne: 'order_id',
    CancelAndRedundStepTwo: 'order_id',
    DisputeOrder: 'order_id',
  },
  slices: { badgeCounts: badgeCountsReducer, productList: productListReducer, sellerOrder: sellerOrderReducer },
  slots: {
    chatBadge: (state) => state.badgeCounts.sellingOffer,
    opensNotified: { order: async () => (await import('./openNotifiedOrder')).openNotifiedOrder },
  },
} satisfies Feature
