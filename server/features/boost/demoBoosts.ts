/*
 * Plants one paid boost on Oliver's city bike. The bike is looked up by title and owner, so its
 * products must be planted first.
 */
import { productPhotos } from '../../photos'
import type { Seed } from '../../storage/seed'
import { people } from '../accounts/demoPeople'
import { demoProducts } from '../product/demo/demoProducts'
import { listingNamed } from '../product/demo/listingNamed'
import { payDemoBoost } from './payDemoBoost'

/** Oliver has paid to boost his city bike. */
export const demoBoosts: Seed = {
  name: 'boosts',
  after: [demoProducts],
  plant(db) {
    const bike = listingNamed(db, productPhotos['city-bike'].title, people.oliver.user_id)
    // Without such a listing nothing is charged or boosted.
    if (bike) payDemoBoost(db, 'product', bike.product_id)
  },
}
