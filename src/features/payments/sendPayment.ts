import type { Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { twoDecimals } from '@/toolkit/rules/money'
import { closeAttempts, openAttempt } from './attempts/openAttempts'
import { paymentFields } from './paymentFields'
import type { Amount, PaymentFields, PaymentMeans } from './types'

interface Purchase {
  /** Tells what is bought from all else that could be: "boost of listing 12". Ids only: it is kept on the device. */
  item: string
  amount: Amount
  means: PaymentMeans
}

/**
 * Sends a paid request. Until the server has answered, each retry for the same item and amount is the same attempt,
 * even with another card or after a restart, and so is charged once.
 *
 *     const outcome = await sendPayment({ item, amount, means }, (payment) => buy({ ...payment, product_id }))
 */
export async function sendPayment<Data>(
  { item, amount, means }: Purchase,
  send: (payment: PaymentFields) => Promise<Outcome<Data>>,
) {
  const user = client.currentUser()
  const attempt_id = await openAttempt({ payer: user?.user_id, item, amount: twoDecimals(amount) })
  const outcome = await send(paymentFields(means, amount, user, attempt_id))
  if (outcome.ok) await forgetAttempts(item)
  // A refusal says nothing of an attempt with another amount, which may have been charged.
  else if (!outcome.failure) await closeAttempts(({ id }) => id === attempt_id)
  return outcome
}

/** For when the app has learnt what became of a payment: the next one for this item is a new one. */
export function forgetAttempts(item: string) {
  const payer = client.currentUser()?.user_id
  return closeAttempts((attempt) => attempt.payer === payer && attempt.item === item)
}
