import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { people } from '../../accounts/demoPeople'
import { demoOrders } from '../../orders/demo/demoOrders'
import { payOut } from './payouts'

/** Until a week ago, the bank has paid Theo every fourth day what his orders had brought by then. */
export const demoPayouts: Seed = {
  name: 'payouts',
  after: [demoOrders],
  plant(db) {
    const { user_id, first_name } = people.theo
    const account = { account_no: '000123456789', routing_no: '110000000', birthdate: '1984-05-17 16:00:00' }
    db.insert('bank_account', { user_id, bank_acc_name: first_name, ...account })
    for (let daysAgo = 56; daysAgo >= 8; daysAgo -= 4) payOut(db, user_id, ago(daysAgo * day), String(90_100 - daysAgo))
  },
}
