/*
 * Plants running memberships with their past payments, through the same bill and start function
 * that real subscriptions use. The latest month began less than four weeks ago for each member, so
 * no period is over yet when planted.
 */
import dayjs from 'dayjs'
import type { Seed } from '../../storage/seed'
import { people } from '../accounts/demoPeople'
import { savedCardOf } from '../payments/cards'
import { demoCard, demoCards } from '../payments/demoCards'
import { chargeLater } from '../payments/takePayment'
import { tillOf } from '../payments/till'
import { premiumBill, startSubscription } from './subscriptions'

/** How many months each member has paid, and how many days ago the last one began. */
const members = [
  { person: people.theo, months: 3, days: 12 },
  { person: people.oliver, months: 2, days: 5 },
  { person: people.nadia, months: 1, days: 19 },
]

export const demoSubscriptions: Seed = {
  name: 'subscriptions',
  after: [demoCards],
  plant(db) {
    const till = tillOf(db)
    for (const { person, months, days } of members) {
      const { user_id } = person
      const card = savedCardOf(db, user_id) || demoCard(db)
      const subscription_id = db.newId()
      const start = dayjs().subtract(days, 'day')
      for (let month = 0; month < months; month++) {
        // Counts back from the latest month: with 3 months and 12 days, payments fall 12 days ago
        // and one and two months before that.
        const paidAt = start.subtract(month, 'month').toDate()
        const payment = chargeLater(till, { ...premiumBill, user_id, card, paid_for: subscription_id })
        // Renewal takes the billing day from the earliest payment, so each needs its own past
        // date.
        db.run('UPDATE payment SET created_at = ? WHERE payment_id = ?', paidAt, payment?.payment_id)
      }
      startSubscription(db, { subscription_id, user_id, card }, start.toDate())
    }
  },
}
