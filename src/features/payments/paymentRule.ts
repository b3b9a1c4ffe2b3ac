import { twoDecimals } from '@/toolkit/rules/money'
import type { Amount, PaymentMeans } from './types'

export const noCardText = 'Please add a card for checkout.'

/** A card pays any amount, and Apple Pay only the one that its sheet has shown. */
export const canPay = (means: PaymentMeans | undefined, amount: Amount) =>
  means !== undefined && (means.kind !== 'applePay' || means.amount === twoDecimals(amount))

/** For the table of a form with a `PaymentRow`: `[...paymentRule(means, total), 'means']`. */
export const paymentRule = (means: PaymentMeans | undefined, amount: Amount): [holds: boolean, message: string] => [
  canPay(means, amount),
  noCardText,
]
