/*
 * Plays sample purchases through from the choice of options to the use or return of vouchers. Each
 * story is priced, stored and charged by buy, then redeemed or cancelled where it says so. Those
 * functions work in the present, so at the end the times of payments, refunds and used vouchers
 * are moved into the past to match the story.
 */
import type { Database } from '../../../storage/database'
import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { demoCards } from '../../payments/demoCards'
import { chargeLater } from '../../payments/takePayment'
import { tillOf } from '../../payments/till'
import { priceVouchers, sumOf } from '../buying/priceVouchers'
import { addPurchase, cancelPurchase, notePayment, ownPurchase, redeem, vouchersOf } from '../buying/purchases'
import { optionsOf } from '../deals'
import { idOfDeal, type DemoDealName } from './dealList'
import { demoDeals } from './demoDeals'

interface Story {
  deal: DemoDealName
  /** How many of each option, in their order. */
  quantities: number[]
  /**
   * May be a fraction: 0.05 is 72 minutes ago.
   */
  daysAgo: number
  /** Left out, it is Amara. */
  buyer?: Neighbour
  /** How many vouchers have been used. */
  redeemed?: number
  isCanceled?: boolean
}

/** In the order of their ids, which begin at 55001. */
const stories = {
  fresh: { deal: 'firstBowl', quantities: [1, 1], daysAgo: 0.05 },
  partlyRedeemed: { deal: 'breadForAMonth', quantities: [3, 1], daysAgo: 3, redeemed: 1 },
  canceled: { deal: 'gardenVisit', quantities: [1], daysAgo: 2, isCanceled: true },
  weekOld: { deal: 'pizzaForTwo', quantities: [1], daysAgo: 7 },
  redeemed: { deal: 'bikeCheck', quantities: [1], daysAgo: 12, redeemed: 1 },
  byTheo: { deal: 'pizzaForTwo', quantities: [1], daysAgo: 8, buyer: 'theo' },
} satisfies Record<string, Story>

const firstId = 55_001

export type DemoPurchaseName = keyof typeof stories

/**
 * Counts by position as idOfDeal does, so new stories belong at the end.
 */
export const idOfPurchase = (name: DemoPurchaseName) => String(firstId + Object.keys(stories).indexOf(name))

function buy(db: Database, order_id: string, { deal, quantities, daysAgo, buyer = 'amara' }: Story) {
  const deals_id = idOfDeal(deal)
  const { user_id } = people[buyer]
  // Options without a quantity are dropped: the first bowl has three, and [1, 1] buys one each of
  // the first two.
  const chosen = optionsOf(db, deals_id)
    .map(({ id }, place) => ({ option_id: id, quantity: quantities[place] ?? 0 }))
    .filter(({ quantity }) => quantity)
  const priced = priceVouchers(db, deals_id, chosen, user_id)
  addPurchase(db, { order_id, deals_id, user_id, order_date: ago(daysAgo * day) }, priced.lines)
  const amount = sumOf(priced.lines, (line) => line.buyer)
  notePayment(
    db,
    order_id,
    chargeLater(tillOf(db), { user_id, amount, name: priced.deal.deals_name, type: 'deal', paid_for: order_id }),
  )
  // Read only after notePayment, because plant needs the payment_id to move the payment's time.
  return ownPurchase(db, order_id, user_id)
}

/** What has been bought, through the functions that also serve the app, so that charges and counts agree. */
export const demoPurchases: Seed = {
  name: 'deal purchases',
  after: [demoDeals, demoCards],
  plant(db) {
    for (const [name, story] of Object.entries<Story>(stories)) {
      const { redeemed = 0, daysAgo } = story
      const purchase = buy(db, idOfPurchase(name as DemoPurchaseName), story)
      for (const { id } of vouchersOf(db, purchase).slice(0, redeemed)) redeem(db, purchase, id)
      if (story.isCanceled) cancelPurchase(tillOf(db), purchase)

      // Use or refund falls halfway between the purchase and now: bread bought 3 days ago was used
      // 1.5 days ago.
      const [bought, since] = [ago(daysAgo * day), ago((daysAgo * day) / 2)]
      const { order_id, payment_id } = purchase
      // The check for NULL matters, as a time set on the other vouchers would make them look used.
      db.run('UPDATE deal_voucher SET redeemed_at = ? WHERE order_id = ? AND redeemed_at IS NOT NULL', since, order_id)
      db.update('payment', { payment_id }, { created_at: bought })
      // Finds a row only where cancelling has made a refund.
      db.update('payment', { refund_of: payment_id }, { created_at: since })
    }
  },
}
