import { client } from '@/core/api/client'
import type { UserRecord } from '@/core/types'
import { twoDecimals } from '@/toolkit/rules/money'
import type { Amount, PaymentFields, PaymentMeans } from './types'

type Payer = Pick<UserRecord, 'stripe_customer_id' | 'payment_method_id'> | null

/** The saved card is the payer's, and so needs no more than its kind. */
type Means = PaymentMeans | { kind: 'saved' }

function tokenOf(means: Means, payer: Payer) {
  if (means.kind === 'applePay') return means.token
  return means.kind === 'new' ? means.card.id : (payer?.payment_method_id ?? '')
}

/** The fields that tell the server how to charge, for a request that is declared with `once`. */
export const paymentFields = (means: Means, amount: Amount, payer: Payer = client.currentUser()): PaymentFields => ({
  payment_method: means.kind === 'applePay' ? '2' : '1',
  payment_card_type: means.kind === 'saved' ? 'old' : 'new',
  strip_token: tokenOf(means, payer),
  stripe_customer_id: payer?.stripe_customer_id ?? '',
  remember_card: means.kind === 'new' && means.remember ? '1' : '0',
  pay_amount: twoDecimals(amount),
})
