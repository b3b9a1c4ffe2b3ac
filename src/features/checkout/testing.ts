import { settingsOf } from '@/core/session/settingsOf'
import type { AppState } from '@/core/store/state'
import type { PaymentMeans } from '@/features/payments/types'
import { productDetails } from '@/features/product/productDetails'
import { checkoutOf, type CheckoutOptions } from './rules/checkout'

export const card = { id: '', brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 }
export const saved: PaymentMeans = { kind: 'saved', card }

/** Tests have no screens to open. */
export const nowhere = { endFlow() {} }

/** The checkout as its screen has it, once product and settings have been loaded. */
export function checkoutIn(state: AppState, options?: CheckoutOptions) {
  const { buyNow: purchase, homeDelivery: home, D2DBuyer: doorToDoor } = state
  const product = productDetails.find(state, purchase.product_id!)!
  return checkoutOf(
    { product, loadedAt: 0, purchase, home, doorToDoor, settings: settingsOf(state)!, now: Date.now() },
    options,
  )
}
