import { paymentProvider } from '@/platform/payments/paymentProvider'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { useApplePay } from './cards/useApplePay'
import type { ApplePaySheet, PaymentMeans } from './types'

interface Props {
  sheet: ApplePaySheet
  /** Called once the person has agreed on Apple's sheet. */
  onChoose: (means: PaymentMeans) => void
  disabled?: boolean
}

/** Draws nothing where there is no Apple Pay. */
export function ApplePayButton({ sheet, onChoose, disabled }: Props) {
  const [ask, isBusy] = useApplePay(sheet, onChoose)
  if (!paymentProvider.showApplePay) return null
  return (
    <AppButton
      kind="dark"
      icon="brand-apple"
      label="Pay"
      about="Apple Pay"
      busy={isBusy}
      disabled={disabled}
      onPress={ask}
    />
  )
}
