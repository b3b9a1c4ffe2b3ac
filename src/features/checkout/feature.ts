import type { Feature } from '@/navigation/registry'

/** What is bought is in `buyNow`, and so is the way of delivery: `orderType` only repeats it. */
type CheckoutParams = { orderType?: string; fromOffer?: boolean } | undefined

declare module '@/navigation/routes' {
  interface RouteParams {
    confirmOrderScreen: CheckoutParams
    confirmPurchaseScreen: CheckoutParams
    PaymentStatus: { paymentStatus?: string } | undefined
  }
}

export const checkout = {
  routes: {
    confirmOrderScreen: () => import('./screens/ConfirmOrder'),
    confirmPurchaseScreen: () => import('./screens/ConfirmPurchase'),
    PaymentStatus: () => import('./screens/PaymentStatus'),
  },
} satisfies Feature
