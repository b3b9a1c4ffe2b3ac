import { productPhotos } from '../../photos'
import type { Seed } from '../../storage/seed'
import { people } from '../accounts/demoPeople'
import { demoCard } from '../payments/demoCards'
import { chargeLater } from '../payments/takePayment'
import { tillOf } from '../payments/till'
import { demoProducts } from '../product/demo/demoProducts'
import { listingNamed } from '../product/demo/listingNamed'
import { priceOfBoost, startBoost } from './boosts'

/** Oliver has paid to boost his city bike. */
export const demoBoosts: Seed = {
  name: 'boosts',
  after: [demoProducts],
  plant(db) {
    const { user_id } = people.oliver
    const name = productPhotos['city-bike'].title
    const bike = listingNamed(db, name, user_id)
    if (!bike) return
    const bill = { user_id, card: demoCard(db), amount: priceOfBoost('product'), name, type: 'boost' }
    chargeLater(tillOf(db), bill)
    startBoost(db, { kind: 'product', id: bike.product_id }, 3)
  },
}
