/*
 * Plants reviews by demo neighbours on some of the demo products. For each product it looks up the
 * planted listing by its photo's title, then spreads the reviews evenly between the listing time
 * and now. The products must be there first, since their creation times set the dates.
 */
import { productPhotos } from '../../../photos'
import { timestamp } from '../../../storage/database'
import type { Seed } from '../../../storage/seed'
import { timeOf } from '../../../time'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { keepReview } from '../page/reviews'
import { demoProducts, type Thing } from './demoProducts'
import { listingNamed } from './listingNamed'

/** Oldest first. With `showsIt`, it has photos of the product. */
type Review = [by: Neighbour, stars: number, text: string, showsIt?: true]

/**
 * Keys are photo names, and a product left out simply has no reviews. The order within a list
 * matters, because the dates are given out by position.
 */
const reviews: Partial<Record<Thing, Review[]>> = {
  'stoneware-teapot': [
    ['grace', 5, 'Pours without a drip and keeps the tea warm through a whole chapter.', true],
    ['henry', 4.5, 'Heavier than I thought, in a good way. The lid fits like it grew there.'],
    ['lucia', 5, 'Bought one for the bakery, and the guests are already asking about it.'],
  ],
  'mixing-bowl': [
    ['lucia', 5, 'Holds the dough for two loaves and stays put on the table.', true],
    ['fiona', 4, 'The glaze is a little darker than in the picture. I like it better that way.'],
  ],
  'honey-jar': [['rosa', 5, 'It stands on our farm stand now, and people keep asking where it is from.']],
  'sourdough-bread': [
    ['amara', 5, 'Still warm when I picked it up. Half of it didn’t make it home.'],
    ['walter', 4.5, 'A proper crust. Keeps for four days in a cloth.', true],
    ['grace', 4, 'Very good, and gone early: come before nine.'],
  ],
  'beeswax-candles': [['hannah', 5, 'They burn evenly and smell of honey, not of perfume.']],
  'tomato-seedlings': [['henry', 3.5, 'Five of six took. The yellow ones were worth it alone.']],
}

export const demoReviews: Seed = {
  name: 'productReviews',
  after: [demoProducts],
  plant(db) {
    for (const [photo, written] of Object.entries(reviews) as [Thing, Review[]][]) {
      const product = listingNamed(db, productPhotos[photo].title)
      if (!product) continue
      const { product_id, created_at } = product
      // They are spread over the time since it was listed.
      const listed = timeOf(created_at)
      // One more gap than there are reviews keeps the last one in the past. With three reviews on
      // a product listed 40 hours ago, the pause is 10 hours and they fall 30, 20 and 10 hours
      // ago.
      const pause = (Date.now() - listed) / (written.length + 1)
      written.forEach(([by, rating, description, showsIt], index) => {
        // The last two files are taken, or the single one if there are no more.
        const photos = showsIt ? productPhotos[photo].files.slice(-2) : []
        const review = { product_id, user_id: people[by].user_id, rating, type: '1', description, photos }
        keepReview(db, review, timestamp(listed + pause * (index + 1)))
      })
    }
  },
}
