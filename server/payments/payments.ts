import { randomBytes } from 'node:crypto'
import type { Database } from '../storage/database'
import { timestamp } from '../storage/database'
import { checkCard, type CardEntry } from './cardEntry'
import { PaymentError } from './paymentError'
import { refusalOf, type Refusal } from './testCards'

/** All that is kept of a card. */
export interface Card {
  id: string
  brand: string
  last4: string
  exp_month: number
  exp_year: number
}

interface CardRow extends Card {
  customer: string | null
  refusal: Refusal | null
}

export interface Charge {
  /** The card's payment method or token. */
  source: string
  /** In cents. */
  amount: number
  /** Names this attempt to pay: sent again, it answers with the first charge and takes no money. */
  attempt: string
  /** Whose saved card it is. */
  customer?: string
}

const newId = (kind: string) => `${kind}_${randomBytes(12).toString('hex')}`

const missing = (what: string, id: string) =>
  new PaymentError(`No such ${what}: '${id}'`, { code: 'resource_missing' }, 'invalid_request_error')

/** The payment provider: cards become ids, and only ids are charged. */
export class Payments {
  constructor(private readonly db: Database) {}

  /** Turns a typed card into an id that can be charged. */
  addCard(entry: CardEntry, kind: 'pm' | 'tok' = 'pm'): Card {
    const { refusal, ...kept } = checkCard(entry)
    const card = { id: newId(kind), ...kept }
    this.db.insert('payment_card', { ...card, refusal })
    return card
  }

  newCustomer() {
    return newId('cus')
  }

  /** Keeps a card for the customer's later payments. */
  saveCard(id: string, customer: string) {
    const { changes } = this.db.run(
      'UPDATE payment_card SET customer = ? WHERE id = ? AND (customer IS NULL OR customer = ?)',
      customer,
      id,
      customer,
    )
    if (!changes) throw missing('PaymentMethod', id)
  }

  cardsOf(customer: string): Card[] {
    return this.db.all<Card>(
      'SELECT id, brand, last4, exp_month, exp_year FROM payment_card WHERE customer = ? ORDER BY rowid DESC',
      customer,
    )
  }

  /** Takes money and answers the charge's id; a refused card throws a `PaymentError` with a message for the payer. */
  charge({ source, amount, attempt, customer }: Charge): string {
    if (!Number.isSafeInteger(amount) || amount <= 0) throw new RangeError(`${amount} is no amount in cents.`)
    return this.db.transaction(() => {
      const earlier = this.db.get<{ id: string }>('SELECT id FROM payment_charge WHERE attempt = ?', attempt)
      if (earlier) return earlier.id
      const card = this.db.get<CardRow>('SELECT * FROM payment_card WHERE id = ?', source)
      if (!card || (card.customer && card.customer !== customer)) throw missing('PaymentMethod', source)
      if (card.refusal) throw refusalOf(card.refusal)
      const id = newId('ch')
      this.db.insert('payment_charge', { id, attempt, card: source, amount, created_at: timestamp() })
      return id
    })
  }

  /** Gives back a part of a charge, in cents, never more than was taken. */
  refund(charge: string, amount: number) {
    if (!Number.isSafeInteger(amount) || amount <= 0) throw new RangeError(`${amount} is no amount in cents.`)
    const { changes } = this.db.run(
      'UPDATE payment_charge SET refunded = refunded + ? WHERE id = ? AND refunded + ? <= amount',
      amount,
      charge,
      amount,
    )
    if (!changes)
      throw new PaymentError(
        "This charge can't be refunded by that amount.",
        { code: 'charge_already_refunded' },
        'invalid_request_error',
      )
  }
}
