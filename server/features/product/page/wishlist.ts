/*
 * Lets a signed-in person keep a wishlist of products: read it, add to it, take from it. The saved
 * marks are kept by the shared `saved` code under the kind 'product', and the list comes back as
 * the same rows that other product lists use.
 */
import { wishlistApi } from '@/core/api/endpoints'
import { signedIn } from '../../../api/endpoints'
import { id } from '../../../api/fields'
import { visibleTo } from '../../content/canSee'
import { savedBy, setSaved } from '../../content/saved'
import { vendorRecords } from '../../delivery/vendors'
import { visibleProduct } from '../productRecord'
import { productRow, type StoredProduct } from '../products'

export const wishlistEndpoints = [
  signedIn(wishlistApi.WISHLIST, {}, ({ db, user: { user_id } }) => {
    // Read once before the loop, since each product row looks up its drop-off points in it.
    const vendors = vendorRecords(db)
    return savedBy<StoredProduct>(db, 'product', user_id, visibleTo('product', user_id)).map((product) =>
      productRow(product, vendors),
    )
  }),

  signedIn(wishlistApi.ADD, { product_id: id }, ({ db, fields, user: { user_id } }) => {
    // This refuses a listing that the person may not see, so it has to come before the mark is
    // set.
    const { product_id } = visibleProduct(db, fields.product_id, user_id)
    setSaved(db, { kind: 'product', id: product_id }, user_id, true)
    return { product_id }
  }),

  signedIn(wishlistApi.REMOVE, { product_id: id }, ({ db, fields: { product_id }, user }) => {
    // Visibility isn't checked here, so a listing that was deleted or hidden after it was saved
    // can still be taken off.
    setSaved(db, { kind: 'product', id: product_id }, user.user_id, false)
    return { product_id }
  }),
]
