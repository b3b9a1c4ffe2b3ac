import { twoDecimals } from '@/toolkit/rules/money'
import { awaitScreen } from './awaitScreen'
import type { Amount } from './types'

interface Options {
  /** Leaves the "Remember card" box out: a new card becomes the saved one in any case. */
  alwaysRemember?: boolean
  /** Offers Apple Pay too, with a sheet of one line. A checkout has its own button for that, in `PaymentRow`. */
  applePay?: { name: string; amount: Amount }
}

/** Asks how the person wants to pay. Answers with the means, or with nothing if they go back. */
export const choosePayment = ({ alwaysRemember, applePay }: Options = {}) =>
  applePay
    ? awaitScreen('paymentModeScreen2', {
        alwaysRemember,
        name: applePay.name,
        payAmount: twoDecimals(applePay.amount),
      })
    : awaitScreen('paymentModeScreen', { alwaysRemember })
