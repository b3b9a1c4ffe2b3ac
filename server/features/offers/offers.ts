import { isPending } from '@/features/offers/rules/offerState'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import { mayChangeDelivery } from '@/features/orderRecord/rules/mayCancel'
import { roleIn } from '@/features/orderRecord/rules/roles'
import type { Role } from '@/features/orderRecord/types'
import { refuse } from '../../api/answers'
import type { Resources } from '../../resources'
import { timestamp, type Database } from '../../storage/database'
import { ago, hour } from '../../time'
import type { Terms } from '../checkout/terms'
import { coverOf } from '../content/coverOf'
import { announce } from '../notifications/notifications'
import type { Books } from '../orders/moveOrder'
import { nameOfOrder } from '../orders/nameOfOrder'
import type { StoredOrder } from '../orders/orders'

const { PENDING, CANCELLED, EXPIRED } = OFFER_STATUS_NAME

/** How long an offer waits for its answer. */
const lifetime = 24 * hour

/** A row of `offer`. */
export interface OfferColumns {
  offer_id: string
  product_id: string
  buyer_id: string
  seller_id: string
  offer_status: string
  terms: string
  card: string
  order_id: string | null
  reject_message: string
  reject_message_seller: string
  created_at: string
}

export type StoredOffer = Omit<OfferColumns, 'terms'> & { terms: Terms }

export const readColumns = (row: OfferColumns): StoredOffer => ({ ...row, terms: JSON.parse(row.terms) as Terms })

export function findOffer(db: Database, offer_id: string) {
  const row = db.get<OfferColumns>('SELECT * FROM offer WHERE offer_id = ?', offer_id)
  return row && readColumns(row)
}

/** An offer of the caller's or to them, and who they are in it. Those of others are like missing ones. */
export function ownOffer({ db, user }: { db: Database; user: { user_id: string } }, offer_id: string) {
  const offer = findOffer(db, offer_id)
  const role = offer && roleIn(offer, user.user_id)
  if (!role) throw refuse('This offer could not be found.')
  return { offer, role }
}

export function offerToSeller(context: Parameters<typeof ownOffer>[0], offer_id: string) {
  const { offer, role } = ownOffer(context, offer_id)
  if (role !== 'seller') throw refuse('Only the seller can answer an offer.')
  return offer
}

/** A buyer has one at most on each listing. */
export function pendingOffer(db: Database, product_id: string | null, buyer_id: string) {
  const isIt = `product_id = ? AND buyer_id = ? AND offer_status = '0'`
  const row = db.get<OfferColumns>(`SELECT * FROM offer WHERE ${isIt}`, product_id, buyer_id)
  return row && readColumns(row)
}

/** Keeps an offer. It reserves nothing and charges nothing. */
export function addOffer(db: Database, terms: Terms, columns: Partial<OfferColumns> & { card: string }) {
  const { offer_id = db.newId(), created_at = timestamp() } = columns
  const { product_id, buyer_id, seller_id } = terms.order
  db.insert('offer', {
    ...columns,
    offer_id,
    created_at,
    product_id,
    buyer_id,
    seller_id,
    terms: JSON.stringify(terms),
  })
  return findOffer(db, offer_id)!
}

type Closing = Pick<OfferColumns, 'offer_status'> &
  Partial<Pick<OfferColumns, 'reject_message' | 'reject_message_seller'>>

/** The one change of an offer's life. Refuses if it has had it. */
export function closeOffer(db: Database, offer: StoredOffer, changes: Closing) {
  if (!isPending(offer)) throw refuse('Offer status changed. Please try again.')
  db.update('offer', { offer_id: offer.offer_id, offer_status: PENDING }, changes)
}

/** Ends what nobody can accept any more: its time is up, or its listing is deleted. */
export function endOffers(resources: Resources): undefined {
  const { db } = resources
  const overdue = `offer_status = '0' AND created_at <= ?`
  // Nearly every request finds none, and then needn't write.
  if (db.get(`SELECT 1 FROM offer WHERE ${overdue}`, ago(lifetime))) {
    db.run(`UPDATE offer SET offer_status = ? WHERE ${overdue}`, EXPIRED, ago(lifetime))
  }
  const withoutListing = db.all<OfferColumns>(
    `SELECT offer.* FROM offer JOIN product USING (product_id) WHERE offer_status = '0' AND deleted_at IS NOT NULL`,
  )
  for (const offer of withoutListing.map(readColumns)) {
    db.transaction(() => {
      closeOffer(db, offer, { offer_status: CANCELLED })
      tellParty(resources, offer, 'buyer', 'The seller has deleted the listing, which cancels the offer.')
    })
  }
}

/** Gives one party a row in the notification list and a push, both of which open the offer. */
export function tellParty({ db, outbox }: Books, offer: StoredOffer, role: Role, message: string) {
  if (!outbox) return
  const { offer_id, product_id } = offer
  const image = coverOf(db, 'product', product_id)
  const row = { type: 'make_offer', offer_id, title: nameOfOrder(db, offer), message, image } as const
  const type = role === 'buyer' ? 'BUYER_OFFER_DETAILS' : 'SELLER_OFFER_DETAILS'
  announce({ db, outbox }, offer[`${role}_id`], row, { type, id: offer_id })
}

/** An offer that asks to change an order ends with the chance to do that: nobody could accept it. */
export function endChange(books: Books, order: StoredOrder) {
  const { db } = books
  if (mayChangeDelivery(order)) return
  const offer = pendingOffer(db, order.product_id, order.buyer_id)
  if (offer?.terms.cancel_order_id !== order.order_id) return
  closeOffer(db, offer, { offer_status: EXPIRED })
  const news = 'The order can no longer be changed, which ends the offer to change it.'
  for (const role of ['buyer', 'seller'] as const) tellParty(books, offer, role, news)
}
