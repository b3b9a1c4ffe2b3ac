import { canCancel } from '@/features/deals/rules/canCancel'
import { purchaseStatus } from '@/features/deals/rules/codes'
import { nameOf } from '@/toolkit/rules/nameOf'
import { refuse } from '../../../api/answers'
import { timestamp, type Database } from '../../../storage/database'
import { refund } from '../../payments/refund'
import type { Till } from '../../payments/till'
import { storedDeal, type StoredDeal } from '../deals'
import { soldOut, type PricedLine } from './priceVouchers'

export interface StoredPurchase {
  order_id: string
  deals_id: string
  /** The buyer. */
  user_id: string
  deals_order_status: string
  payment_id: string | null
  order_date: string
}

export interface StoredLine {
  place: number
  option_id: string
  option_name: string
  quantity: number
  /** Of one voucher. */
  buyer_cents: number
  seller_cents: number
  redeemed: number
}

export interface StoredVoucher {
  id: string
  place: number
  redeemed_at: string | null
}

/** The caller's own purchase. All others are answered like a missing one. */
export function ownPurchase(db: Database, order_id: string, user_id: string): StoredPurchase {
  const purchase = db.get<StoredPurchase>('SELECT * FROM deal_purchase WHERE order_id = ?', order_id)
  if (purchase?.user_id !== user_id) throw refuse('This purchase is no longer available.')
  return purchase
}

/** The deal of a purchase, whatever has become of it. */
export const dealOf = (db: Database, { deals_id }: StoredPurchase): StoredDeal => storedDeal(db, deals_id)!

export const linesOf = (db: Database, { order_id }: Pick<StoredPurchase, 'order_id'>) =>
  db.all<StoredLine>(
    `SELECT *, (SELECT count(redeemed_at) FROM deal_voucher AS one
                WHERE one.order_id = line.order_id AND one.place = line.place) AS redeemed
     FROM deal_purchase_line AS line WHERE order_id = ? ORDER BY place`,
    order_id,
  )

export const vouchersOf = (db: Database, { order_id }: StoredPurchase) =>
  db.all<StoredVoucher>(
    'SELECT id, place, redeemed_at FROM deal_voucher WHERE order_id = ? ORDER BY place, rowid',
    order_id,
  )

type NewPurchase = Pick<StoredPurchase, 'order_id' | 'deals_id' | 'user_id'> & { order_date?: string }

/** Takes vouchers from the deal and gives them to the buyer. The payment is noted once it has been taken. */
export function addPurchase(db: Database, { order_date = timestamp(), ...purchase }: NewPurchase, lines: PricedLine[]) {
  const { order_id } = purchase
  db.insert('deal_purchase', { ...purchase, order_date, deals_order_status: purchaseStatus.active })
  for (const [place, { option, quantity, buyer, seller }] of lines.entries()) {
    // Of two people who want the last one, the second finds it gone.
    const { changes } = db.run(
      'UPDATE deal_option SET sold = sold + ? WHERE id = ? AND sold + ? <= maximum_sell',
      quantity,
      option.id,
      quantity,
    )
    if (!changes) throw soldOut(option)
    const { id: option_id, option_title: option_name } = option
    const amounts = { buyer_cents: buyer, seller_cents: seller }
    db.insert('deal_purchase_line', { order_id, place, option_id, option_name, quantity, ...amounts })
    for (let count = 0; count < quantity; count++) db.insert('deal_voucher', { id: db.newId(), order_id, place })
  }
}

export const notePayment = (db: Database, order_id: string, payment: { payment_id: string } | undefined) =>
  db.update('deal_purchase', { order_id }, { payment_id: payment?.payment_id })

/** Uses up one voucher of a purchase, or all that are left. Each can be used once, also after the deal has ended. */
export function redeem(db: Database, { order_id, deals_order_status }: StoredPurchase, voucherId?: string) {
  if (deals_order_status === purchaseStatus.canceled) throw refuse('This purchase has been canceled.')
  const { changes } = db.run(
    `UPDATE deal_voucher SET redeemed_at = ?
     WHERE order_id = ? AND redeemed_at IS NULL AND id = ifnull(?, id)`,
    new Date(),
    order_id,
    voucherId,
  )
  if (!changes) throw refuse(voucherId ? 'This voucher has already been redeemed.' : 'All vouchers have been redeemed.')
  db.run(
    `UPDATE deal_purchase SET deals_order_status = ? WHERE order_id = ?
     AND NOT EXISTS (SELECT 1 FROM deal_voucher AS one WHERE one.order_id = deal_purchase.order_id AND redeemed_at IS NULL)`,
    purchaseStatus.redeemed,
    order_id,
  )
}

/** Gives the whole amount back to the buyer, and the vouchers to the deal. */
export function cancelPurchase(till: Till, purchase: StoredPurchase) {
  const { db } = till
  const { order_id, payment_id } = purchase
  const lines = linesOf(db, purchase)
  const redeemed = lines.reduce((sum, line) => sum + line.redeemed, 0)
  const state = nameOf(purchaseStatus, purchase.deals_order_status)
  if (!canCancel({ ...dealOf(db, purchase), ...purchase, state, redeemed }, Date.now())) {
    throw refuse('This purchase can no longer be canceled.')
  }

  db.update('deal_purchase', { order_id }, { deals_order_status: purchaseStatus.canceled })
  for (const { option_id, quantity } of lines) {
    db.run('UPDATE deal_option SET sold = sold - ? WHERE id = ?', quantity, option_id)
  }
  if (payment_id) refund(till, payment_id)
}

/** What a business has earned with its vouchers: its share of each that was used. */
export const redeemedVouchers = (db: Database, sellerId: string) =>
  db.all<{ at: string; seller_cents: number }>(
    `SELECT redeemed_at AS at, seller_cents FROM deal
     JOIN deal_purchase USING (deals_id) JOIN deal_purchase_line USING (order_id) JOIN deal_voucher USING (order_id, place)
     WHERE deal.user_id = ? AND redeemed_at IS NOT NULL`,
    sellerId,
  )
