import { toast } from '@/core/signals/overlays'
import { PaymentRow } from '@/features/payments/PaymentRow'
import type { PaymentMeans } from '@/features/payments/types'
import type { FormField } from '@/toolkit/forms/useForm'
import { applePaySheet, missingForApplePay } from '../rules/applePay'
import type { Checkout } from '../rules/checkout'

/** The card, or Apple Pay for just this amount. */
export function PaymentBlock({ checkout, ...field }: FormField<PaymentMeans | undefined> & { checkout: Checkout }) {
  const isReady = () => {
    const missing = missingForApplePay(checkout)
    if (missing) toast(missing, { type: 'warning' })
    return !missing
  }
  return <PaymentRow {...field} applePay={{ ...applePaySheet(checkout), isReady }} />
}
