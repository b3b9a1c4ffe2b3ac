/*
 * Plants two approved listings that are hidden for different reasons: one by its share, the other
 * by its schedule. Both start from the same common fields, and the seed runs after the products
 * and communities that it builds on.
 */
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { productPhotos } from '../../photos'
import type { Seed } from '../../storage/seed'
import { ago, day, fromNow } from '../../time'
import { people } from '../accounts/demoPeople'
import { communities, demoCommunities } from '../communities/demoCommunities'
import { reviewStates } from '../content/kinds'
import { scheduleFrom } from '../content/schedule'
import { categoryIds, conditionId, demoProducts } from '../product/demo/demoProducts'
import { insertProduct } from '../product/products'
import { setShares } from './shares'

export const hiddenListings = {
  forMakers: {
    product_id: '1701',
    name: 'Kiln seconds, box of four',
    description: 'Four bowls whose glaze ran a little. Sound and safe for food, and offered to fellow makers only.',
    price: '18.00',
    media: productPhotos['noodle-bowls'].files,
  },
  scheduled: {
    product_id: '1702',
    name: 'Lidded casserole, new glaze',
    description: 'The first of next week’s firing. Holds three quarts, and goes from the oven to the table.',
    price: '86.00',
    media: productPhotos['stew-pot'].files,
  },
}

/** Two of Theo's that not everybody sees: one for Maplewood Makers only, and one that is due next week. */
export const demoHiddenListings: Seed = {
  name: 'hidden listings',
  after: [demoProducts, demoCommunities],
  plant(db) {
    const { user_id, zipcode } = people.theo
    const common = {
      user_id,
      zipcode,
      ...categoryIds(['Art & Handmade', 'Ceramics']),
      pro_condition_id: conditionId('New'),
      product_status: reviewStates.approved,
      locally_made: '1',
      created_at: ago(3 * day),
    }
    const { forMakers, scheduled } = hiddenListings
    insertProduct(db, { ...common, ...forMakers })
    // The last argument makes the share members-only. With false, the listing would merely appear
    // in the community as well.
    setShares(db, { kind: 'product', id: forMakers.product_id }, [communities.makers.id], true)

    const timezone = 'America/New_York'
    // The date is taken in the seller's time zone: at 02:00 UTC it is still the day before in New
    // York, and the schedule is read in local time.
    const schedule_date = toLocalFromUtc(fromNow(7 * day), 'YYYY-MM-DD', timezone)
    const schedule = scheduleFrom(
      { is_schedule: true, schedule_date, schedule_time: '09:00', timezone },
      common.created_at,
    )
    // The schedule is spread last, so its fields win over common ones of the same name.
    insertProduct(db, { ...common, ...scheduled, ...schedule })
  },
}
