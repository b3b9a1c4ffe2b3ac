import { Payments } from '../../payments/payments'
import { productPhotos } from '../../photos'
import type { Seed } from '../../storage/seed'
import { people } from '../accounts/demoPeople'
import { demoCard } from '../payments/demoCards'
import { chargeLater } from '../payments/takePayment'
import { demoProducts } from '../product/demoProducts'
import { priceOfBoost, startBoost } from './boosts'

/** Oliver has paid to boost his city bike. */
export const demoBoosts: Seed = {
  name: 'boosts',
  after: [demoProducts],
  plant(db) {
    const { user_id } = people.oliver
    const name = productPhotos['city-bike'].title
    const bike = db.get<{ id: string }>(
      'SELECT product_id AS id FROM product WHERE user_id = ? AND name = ?',
      user_id,
      name,
    )
    // A database from before this seed may have lost it.
    if (!bike) return
    const bill = { user_id, card: demoCard(db), amount: priceOfBoost('product'), name, type: 'boost' }
    chargeLater({ db, payments: new Payments(db) }, bill)
    startBoost(db, { kind: 'product', id: bike.id }, 3)
  },
}
