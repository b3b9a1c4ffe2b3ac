import { client } from '@/core/api/client'
import { APIConstants, services, stripeKey } from '@/core/config'
import { digitsOf, type TypedCard } from './typedCard'
import type { Billing, CardOutcome, PaymentMethod } from './types'

interface Reply {
  id?: string
  card?: Omit<PaymentMethod, 'id'>
  error?: { message?: string }
}

/** Sends a typed card straight to the provider, which gives an id for it. */
export async function postCard({ number, expiry, cvc }: TypedCard, { name, zip }: Billing): Promise<CardOutcome> {
  const [month, year] = expiry.split('/').map(Number)
  const form = new URLSearchParams({
    type: 'card',
    'card[number]': digitsOf(number),
    'card[exp_month]': String(month),
    'card[exp_year]': String(year),
    'card[cvc]': cvc,
    'billing_details[name]': name,
    'billing_details[address][postal_code]': zip,
  })
  const patience = new AbortController()
  const timer = setTimeout(() => patience.abort(), APIConstants.timeout)
  try {
    const response = await fetch(`${client.address}${services.payments}/v1/payment_methods`, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/x-www-form-urlencoded',
        ...(stripeKey && { Authorization: `Bearer ${stripeKey}` }),
      },
      body: form.toString(),
      signal: patience.signal,
    })
    const { id, card, error } = (await response.json()) as Reply
    if (!id || !card) return { refusal: error?.message }
    const { brand, last4, exp_month, exp_year } = card
    return { method: { id, brand, last4, exp_month, exp_year } }
  } catch {
    return {}
  } finally {
    clearTimeout(timer)
  }
}
