/*
 * Stores that a product page was opened, for signed-in people and guests alike. The listing is
 * looked up before anything is written, so a request for one that the viewer may not see leaves no
 * row.
 */
import { productApi } from '@/core/api/endpoints'
import { anyone } from '../../../api/endpoints'
import { id, text, unread } from '../../../api/fields'
import { visibleProduct } from '../productRecord'

const view = { product_id: id, device_id: id.or(''), zipcode: text(10).or(''), ...unread('view') }

export const viewEndpoints = [
  // A view counts once a day for a device, and never for the owner.
  anyone(productApi.PRODUCT_ANALYTICS, view, ({ db, fields: { product_id, device_id, zipcode }, user }) => {
    // A guest has no user_id, so this compares the owner with undefined and the view goes on to be
    // stored.
    if (visibleProduct(db, product_id, user?.user_id).user_id === user?.user_id) return
    db.run(
      'INSERT OR IGNORE INTO product_view (product_id, day, device_id, zipcode) VALUES (?, date(?), ?, ?)',
      product_id,
      new Date(),
      device_id,
      zipcode,
    )
  }),
]
