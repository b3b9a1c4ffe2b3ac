import type { Feature } from '@/navigation/registry'

/** What is bought is in `buyNow`, and so is the way of delivery: `orderType` only repeats it. */
type CheckoutParams = { orderType?: string; fromOffer?: boolean }

declare module '@/navigation/routes' {
  interface RouteParams {
    /** With the id of a product, the purchase begins here. */
    confirmOrderScreen: (CheckoutParams & { product_id?: string }) | undefined
    confirmPurchaseScreen: CheckoutParams | undefined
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
