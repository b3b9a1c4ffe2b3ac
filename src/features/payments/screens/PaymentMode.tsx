import type { ScreenProps } from '@/navigation/routes'
import { earlierAnswer, useAnswer } from '../awaitScreen'
import { PaymentPage } from '../PaymentPage'

/** Answers `choosePayment`. */
export default function PaymentMode({ route }: ScreenProps<'paymentModeScreen'> | ScreenProps<'paymentModeScreen2'>) {
  const applePay = route.name === 'paymentModeScreen2' ? route.params : undefined
  return (
    <PaymentPage
      title="Card Details"
      label="Save"
      applePay={applePay && { name: applePay.name, amount: applePay.payAmount }}
      chosen={earlierAnswer(route)}
      remember={route.params?.remember}
      missingText="Select a payment method."
      onPay={useAnswer(route)}
    />
  )
}
