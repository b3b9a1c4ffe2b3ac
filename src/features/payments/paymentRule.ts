import { costsMoney, twoDecimals } from '@/toolkit/rules/money'
import type { Amount, PaymentMeans } from './types'

export const noCardText = 'Please add a card for checkout.'

/** Nothing is paid without any means, any amount with a card, and with Apple Pay only the one that its sheet has shown. */
export const canPay = (means: PaymentMeans | undefined, amount: Amount) =>
  !costsMoney(amount) || (means !== undefined && (means.kind !== 'applePay' || means.amount === twoDecimals(amount)))

/** For the table of a form with a `PaymentRow`: `[...paymentRule(means, total), 'means']`. */
export const paymentRule = (means: PaymentMeans | undefined, amount: Amount): [holds: boolean, message: string] => [
  canPay(means, amount),
  noCardText,
]
