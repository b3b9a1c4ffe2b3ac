/*
 * Plants four listings of one seller, theo, each in a different product status, so that every one
 * of these states can be seen from a single account. Each entry holds only what sets it apart, and
 * the loop at the end adds the shared fields. Only the people must be planted before, as the
 * category lookup borrowed from demoProducts reads the catalogue and not the database.
 */
import { productSetStatus } from '@/features/product/rules/productStatus'
import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { demoPeople, people } from '../../accounts/demoPeople'
import { insertProduct } from '../products'
import { categoryIds } from './demoProducts'
import { parcelFrom } from './sellersHomes'
import { stockedIn } from './stockedIn'

const { Pending, Approved, Reject, Sold } = productSetStatus

/** The states that a seller meets, all with somebody who can log in. */
export const demoTheosListings: Seed = {
  name: 'listings in every state',
  after: [demoPeople],
  plant(db) {
    // Spread into the three listings that go by mail. The floor vase leaves it out and sets
    // vicinora_d_to_d instead.
    const ships = { ship_nationwise: '1', carrier: parcelFrom('theo') }
    const listings = [
      {
        product_id: '1401',
        name: 'Floor vase, three feet high',
        description: 'It only just fitted into the kiln. Too heavy for the mail, so a driver has to bring it.',
        price: '240.00',
        min_offer_amount: '180.00',
        product_status: Approved,
        media: ['products/amphora-2.webp'],
        vicinora_d_to_d: '1',
      },
      {
        product_id: '1402',
        name: 'Breakfast set in raspberry glaze',
        description: 'A pot, two cups and their saucers, fresh from the kiln.',
        price: '96.00',
        product_status: Pending,
        media: ['products/stoneware-teapot-2.webp'],
        ...ships,
      },
      {
        product_id: '1403',
        name: 'Old jug with a lead glaze',
        description: 'From the attic of the pottery where I learned. Not for food or drink.',
        price: '45.00',
        product_status: Reject,
        media: ['products/stoneware-teapot-3.webp'],
        ...ships,
      },
      {
        product_id: '1404',
        name: 'Terracotta planter with saucer',
        description: 'Unglazed, so that roots can breathe. The next firing is in spring.',
        product_status: Sold,
        media: ['products/rubber-plant-2.webp'],
        ...ships,
        ...stockedIn(
          '1404',
          ['Width'],
          [
            [['6 inches'], 18, 0],
            [['9 inches'], 27, 0],
          ],
        ),
      },
    ]
    listings.forEach((listing, index) => {
      // The pending listing is dated now, as if just handed in. The others grow older down the
      // list: index 0 is 20 days old, index 2 is 34 and index 3 is 41.
      const daysAgo = listing.product_status === Pending ? 0 : 20 + 7 * index
      // The listing is spread last, so a field it sets itself wins over the shared ones above it.
      // The rejected jug gets another condition than the rest.
      insertProduct(db, {
        user_id: people.theo.user_id,
        zipcode: people.theo.zipcode,
        ...categoryIds(['Art & Handmade', 'Ceramics']),
        pro_condition_id: listing.product_status === Reject ? '4' : '1',
        locally_made: '1',
        created_at: ago(daysAgo * day),
        ...listing,
      })
    })
  },
}
