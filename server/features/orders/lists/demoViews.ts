/*
 * Plants views for the published demo listings of two people, spread over the time since each was
 * listed.
 */
import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { people } from '../../accounts/demoPeople'
import { demoTheosListings } from '../../product/demo/demoTheosListings'
import { demoOrders } from '../demo/demoOrders'

/** The published listings of those who can log in have been looked at, the older ones more often. */
export const demoViews: Seed = {
  name: 'views of listings',
  after: [demoTheosListings, demoOrders],
  plant(db) {
    // Asking for more than zero days keeps the square root below from a negative number.
    const listings = db.all<{ product_id: string; days: number }>(
      `SELECT product_id, julianday('now') - julianday(created_at) AS days FROM product
       WHERE user_id IN (?, ?) AND product_status NOT IN ('0', '2') AND days > 0`,
      people.theo.user_id,
      people.amara.user_id,
    )
    for (const { product_id, days } of listings) {
      // A listing of 25 days gets 3 + 4 × 5 = 23 views. The first is dated today and the last 25 ×
      // 22 / 23, about 24 days ago, so none is older than the listing.
      const views = Math.round(3 + 4 * Math.sqrt(days))
      for (let view = 0; view < views; view++) {
        const at = ago((days * day * view) / views).slice(0, 10)
        db.insert('product_view', { product_id, day: at, device_id: `visitor-${view}`, zipcode: '07040' })
      }
    }
  },
}
