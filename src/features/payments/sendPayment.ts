import type { Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { twoDecimals } from '@/toolkit/rules/money'
import { paymentFields } from './paymentFields'
import type { Amount, PaymentFields, PaymentMeans } from './types'

interface Purchase {
  /** Tells what is bought from all else that could be: "boost of listing 12". It is never sent. */
  item: string
  amount: Amount
  means: PaymentMeans
}

/** The attempts that the server hasn't answered. They outlive their screen, which may be opened again for the retry. */
const openAttempts = new Map<string, { id: string; amount: string }>()

const keyOf = (item: string) => `${client.currentUser()?.user_id} ${item}`

/** It has to differ only from this person's other attempts, and is no secret. */
const newAttemptId = () => `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`

/**
 * Sends a paid request. Until the server has answered, each retry for the same item and amount is the same attempt,
 * even with another card, and so is charged once.
 *
 *     const outcome = await sendPayment({ item, amount, means }, (payment) => buy({ ...payment, product_id }))
 */
export async function sendPayment<Data>(
  { item, amount, means }: Purchase,
  send: (payment: PaymentFields) => Promise<Outcome<Data>>,
) {
  const key = keyOf(item)
  const open = openAttempts.get(key)
  const attempt = open?.amount === twoDecimals(amount) ? open : { id: newAttemptId(), amount: twoDecimals(amount) }
  openAttempts.set(key, attempt)

  const outcome = await send(paymentFields(means, amount, client.currentUser(), attempt.id))
  if (!outcome.failure && openAttempts.get(key) === attempt) openAttempts.delete(key)
  return outcome
}

/** For when the app has learnt in another way what became of a payment: the next one for this item is a new one. */
export const forgetAttempt = (item: string) => void openAttempts.delete(keyOf(item))
