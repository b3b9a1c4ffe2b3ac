import { randomBytes } from 'node:crypto'
import type { Database } from '../storage/database'
import { timestamp } from '../storage/database'
import { checkCard, hasExpired, type CardEntry } from './cardEntry'
import { PaymentError } from './paymentError'
import { refusalOf, type CardRefusal } from './testCards'

/** All that is kept of a card. */
export interface Card {
  id: string
  brand: string
  last4: string
  exp_month: number
  exp_year: number
}

interface CardRow extends Card {
  /** Whoever used it first. Nobody else can. */
  payer: string | null
  refusal: CardRefusal | null
}

interface Payment {
  /** The `user_id` of the one who pays. */
  payer: string
  /** The id of a payment method, a token or a kept card. */
  source: string
  /** In cents. */
  amount: number
}

interface Charge {
  id: string
  /** The `source` by which the same card can be charged again, or saved. */
  card: string
}

const newId = (kind: string) => `${kind}_${randomBytes(12).toString('hex')}`

const invalid = (code: string, message: string) => new PaymentError(message, { code }, 'invalid_request_error')

function checkCents(amount: number) {
  if (!Number.isSafeInteger(amount) || amount <= 0) throw new RangeError(`${amount} is no amount in cents.`)
}

/**
 * The payment provider: cards become ids, and only ids are charged. It shares the caller's transaction, so a request
 * that fails after its charge has taken no money and hasn't used up its token. It charges whenever it is asked: retries
 * end before it, in `paying`.
 */
export class Payments {
  constructor(private readonly db: Database) {}

  /** Turns a typed card into an id that can be charged: a payment method, or a token that serves once. */
  addCard(entry: CardEntry, kind: 'pm' | 'tok' = 'pm'): Card {
    const { refusal, ...kept } = checkCard(entry)
    const card = { id: newId(kind), ...kept }
    this.db.insert('payment_card', { ...card, refusal })
    return card
  }

  /** Makes a card the payer's without charging it, and answers the `source` for later charges. Uses a token up. */
  keepCard(source: string, payer: string): string {
    return this.keep(this.cardFor(source, payer), payer)
  }

  /** Keeps a card, and lists it among the payer's cards. */
  saveCard(source: string, payer: string): string {
    const id = this.keepCard(source, payer)
    this.db.run('UPDATE payment_card SET saved = 1 WHERE id = ?', id)
    return id
  }

  /** The saved cards, newest first. */
  cardsOf(payer: string): Card[] {
    return this.db.all<Card>(
      'SELECT id, brand, last4, exp_month, exp_year FROM payment_card WHERE payer = ? AND saved ORDER BY rowid DESC',
      payer,
    )
  }

  /** Takes money. A refusal changes nothing, and throws a `PaymentError` for the payer. */
  charge({ payer, source, amount }: Payment): Charge {
    checkCents(amount)
    const found = this.cardFor(source, payer)
    if (found.refusal) throw refusalOf(found.refusal)
    if (hasExpired(found)) throw refusalOf('expired_card')
    if (this.isFailing(payer)) throw refusalOf('generic_decline')
    const charge = { id: newId('ch'), card: this.keep(found, payer) }
    this.db.insert('payment_charge', { ...charge, payer, amount, created_at: timestamp() })
    return charge
  }

  /** Gives back a part of a charge, in cents, never more than was taken. */
  refund(charge: string, amount: number) {
    checkCents(amount)
    const { changes } = this.db.run(
      'UPDATE payment_charge SET refunded = refunded + ? WHERE id = ? AND refunded + ? <= amount',
      amount,
      charge,
      amount,
    )
    if (!changes) throw invalid('charge_already_refunded', "This charge can't be refunded by that amount.")
  }

  /** Deletes all cards of a payer. What was charged can still be given back. */
  forget(payer: string) {
    this.db.run('DELETE FROM payment_card WHERE payer = ?', payer)
    this.setFailing(payer, false)
  }

  /** Whether the payer's bank declines every charge, on any card. */
  isFailing(payer: string) {
    return this.db.get('SELECT 1 FROM payment_failing_payer WHERE payer = ?', payer) !== undefined
  }

  setFailing(payer: string, isFailing: boolean) {
    if (isFailing) this.db.run('INSERT OR IGNORE INTO payment_failing_payer (payer) VALUES (?)', payer)
    else this.db.run('DELETE FROM payment_failing_payer WHERE payer = ?', payer)
  }

  /** The card behind an id, if this payer may use it. */
  private cardFor(source: string, payer: string) {
    const card = this.db.get<CardRow>('SELECT * FROM payment_card WHERE id = ? OR token = ?', source, source)
    if (!card || (card.payer ?? payer) !== payer) {
      throw invalid('resource_missing', `No such PaymentMethod: '${source}'`)
    }
    if (card.id !== source) throw invalid('token_already_used', 'Please enter your card again.')
    return card
  }

  /** A token's card lives on under an id of its own. */
  private keep({ id }: Card, payer: string) {
    if (id.startsWith('tok_')) {
      const kept = newId('card')
      this.db.run('UPDATE payment_card SET id = ?, token = id, payer = ? WHERE id = ?', kept, payer, id)
      return kept
    }
    this.db.run('UPDATE payment_card SET payer = ? WHERE id = ?', payer, id)
    return id
  }
}
