import { Payments } from '../../payments/payments'
import type { Database } from '../../storage/database'
import type { Seed } from '../../storage/seed'
import { demoPeople, people } from '../accounts/demoPeople'
import { rememberCard } from './cards'
import { tillOf } from './till'

/** A test card as the provider hands it to an app: nobody's yet, and good for three more years. */
export const demoCard = (db: Database, number = '4242424242424242') =>
  new Payments(db).addCard({ number, exp_month: '8', exp_year: String(new Date().getFullYear() + 3) }).id

export const demoCards: Seed = {
  name: 'saved cards',
  after: [demoPeople],
  plant(db) {
    const till = tillOf(db)
    rememberCard(till, people.theo.user_id, demoCard(db, '4000056655665556'))
    rememberCard(till, people.amara.user_id, demoCard(db))
  },
}
