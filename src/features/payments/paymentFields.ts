import { client } from '@/core/api/client'
import type { UserRecord } from '@/core/types'
import { twoDecimals } from '@/toolkit/rules/money'
import { remembersCard } from './cards/remembersCard'
import type { Amount, PaymentFields, PaymentMeans } from './types'

type Payer = Pick<UserRecord, 'stripe_customer_id' | 'payment_method_id' | 'remember_card'> | null

function tokenOf(means: PaymentMeans | undefined, payer: Payer) {
  if (means?.kind === 'applePay') return means.token
  return means?.kind === 'new' ? means.card.id : (payer?.payment_method_id ?? '')
}

/** Names the saved card that a form shows, so that no other one is charged. */
export const shownCard = (means: PaymentMeans | undefined): Pick<PaymentFields, 'saved_card'> =>
  means?.kind === 'saved' ? { saved_card: means.card.id } : {}

/**
 * The fields that tell the server how to charge, for a request that is declared with `once`. Where nothing has to be paid,
 * there may be no means.
 */
export const paymentFields = (
  means: PaymentMeans | undefined,
  amount: Amount,
  payer: Payer = client.currentUser(),
): PaymentFields => ({
  payment_method: means?.kind === 'applePay' ? '2' : '1',
  payment_card_type: !means || means.kind === 'saved' ? 'old' : 'new',
  strip_token: tokenOf(means, payer),
  ...shownCard(means),
  stripe_customer_id: payer?.stripe_customer_id ?? '',
  remember_card: (means?.kind === 'new' ? means.remember : remembersCard(payer)) ? '1' : '0',
  pay_amount: twoDecimals(amount),
})
