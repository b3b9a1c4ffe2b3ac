import { twoDecimals } from '@/toolkit/rules/money'
import { awaitScreen } from './awaitScreen'
import type { Amount, PaymentMeans } from './types'

interface Options {
  /** Leaves the "Remember card" box out: whether a new card becomes the saved one is settled. */
  remember?: boolean
  /** What was chosen before. */
  chosen?: PaymentMeans
  /** Offers Apple Pay too, with a sheet of one line. A checkout has its own button for that, in `PaymentRow`. */
  applePay?: { name: string; amount: Amount }
}

/** Asks how the person wants to pay. Answers with the means, or with nothing if they go back. */
export function choosePayment({ remember, chosen, applePay }: Options = {}) {
  if (!applePay) return awaitScreen('paymentModeScreen', { remember }, chosen)
  const payAmount = twoDecimals(applePay.amount)
  return awaitScreen('paymentModeScreen2', { remember, name: applePay.name, payAmount }, chosen)
}
