/*
 * Saves a few demo products for Amara, once the products themselves are planted. Each key leads to
 * a photo title, and the title to a listing.
 */
import { productPhotos } from '../../../photos'
import type { Seed } from '../../../storage/seed'
import { people } from '../../accounts/demoPeople'
import { setSaved } from '../../content/saved'
import { demoProducts, type Thing } from './demoProducts'
import { listingNamed } from './listingNamed'

/** Oldest first. */
const savedByAmara: Thing[] = ['potted-lemon', 'film-camera', 'city-bike', 'stoneware-teapot']

export const demoWishlist: Seed = {
  name: 'wishlist',
  after: [demoProducts],
  plant(db) {
    for (const thing of savedByAmara) {
      // A listing that is gone is skipped, and the others are still saved.
      const product = listingNamed(db, productPhotos[thing].title)
      if (product) setSaved(db, { kind: 'product', id: product.product_id }, people.amara.user_id, true)
    }
  },
}
