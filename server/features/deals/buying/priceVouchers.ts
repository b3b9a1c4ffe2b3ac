import { purchaseStatus, serviceType } from '@/features/deals/rules/codes'
import { toCents } from '@/toolkit/rules/money'
import { refuse } from '../../../api/answers'
import type { Database } from '../../../storage/database'
import { day } from '../../../time'
import { requireRunning, visibleDeal } from '../dealRecord'
import { optionsOf, type StoredOption } from '../deals'

/** How many vouchers of an option somebody wants. */
export interface Chosen {
  option_id: string
  quantity: number
}

export interface PricedLine {
  option: StoredOption
  quantity: number
  /** Of one voucher, in cents. */
  regular: number
  buyer: number
  seller: number
}

/** As long as this a voucher counts towards what one person may buy. */
const limitedFor = 365 * day

const boughtLately = (db: Database, option_id: string, buyerId: string) =>
  db.get<{ count: number }>(
    `SELECT total(quantity) AS count FROM deal_purchase JOIN deal_purchase_line USING (order_id)
     WHERE user_id = ? AND option_id = ? AND deals_order_status != ? AND order_date > ?`,
    buyerId,
    option_id,
    purchaseStatus.canceled,
    new Date(Date.now() - limitedFor),
  )?.count ?? 0

export const soldOut = ({ option_title, maximum_sell, sold }: StoredOption) =>
  refuse(
    maximum_sell > sold ? `Only ${maximum_sell - sold} left of “${option_title}”.` : `“${option_title}” is sold out.`,
  )

/** What vouchers cost this buyer, by the stored prices. Refuses whatever can't be bought. */
export function priceVouchers(db: Database, deals_id: string, chosen: readonly Chosen[], buyerId: string) {
  const deal = visibleDeal(db, deals_id, buyerId)
  if (deal.service_type !== serviceType.voucher) throw refuse('This deal sells no vouchers.')
  if (deal.user_id === buyerId) throw refuse('You can’t buy your own deal.')
  requireRunning(deal)
  if (!chosen.length || (deal.allow_multiple !== '1' && chosen.length > 1)) throw refuse('Please select one option.')

  const options = new Map(optionsOf(db, deals_id).map((option) => [option.id, option]))
  const limit = Number(deal.limit_pur_per_person) || Infinity
  const lines = chosen.map(({ option_id, quantity }): PricedLine => {
    const option = options.get(option_id)
    // Each option counts once, however often it is named.
    if (!options.delete(option_id) || !option) throw refuse('This option is no longer available.')
    if (option.sold + quantity > option.maximum_sell) throw soldOut(option)
    const left = Math.max(0, limit - boughtLately(db, option_id, buyerId))
    if (quantity > left) {
      const times = limit === 1 ? 'once' : `${limit} times`
      throw refuse(`You can buy “${option.option_title}” ${times} a year, and have ${left || 'none'} left.`)
    }
    const [regular = 0, buyer = 0, seller = 0] = [option.regular_price, option.buyer_amount, option.seller_amount].map(
      (amount) => toCents(Number(amount)),
    )
    return { option, quantity, regular, buyer, seller }
  })
  return { deal, lines }
}

/** What the lines of a purchase add up to. */
export const sumOf = <Line extends { quantity: number }>(lines: readonly Line[], centsOf: (line: Line) => number) =>
  lines.reduce((sum, line) => sum + centsOf(line) * line.quantity, 0)
