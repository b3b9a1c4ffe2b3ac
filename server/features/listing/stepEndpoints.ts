/*
 * Serves what the listing form needs while it is filled in: drop-off points, parcel sizes, the
 * last sender's address and the stored data of a listing to edit. It also notes when the store
 * review was last asked for. All of it requires a signed-in user, whose id comes from the session
 * and not from the request.
 */
import { authApi, productApi } from '@/core/api/endpoints'
import { signedIn } from '../../api/endpoints'
import { id } from '../../api/fields'
import { noteMediaShown } from '../content/media'
import { ownItem } from '../content/ownItem'
import { dropOffPointsOf } from '../delivery/vendors'
import { carrierOf, type StoredProduct } from '../product/products'
import { parcels } from './parcels'
import { sellersRecord } from './sellersRecord'

/** What the steps of the listing form ask for. */
export const stepEndpoints = [
  signedIn(productApi.PRODUCT_DROPOFF, {}, ({ db, user }) => dropOffPointsOf(db, user.user_id)),

  signedIn(productApi.SHIPPO_PARCEL_LIST, {}, () => parcels),

  signedIn(productApi.SHIPPING_LAST_ADDRESS, {}, ({ db, user }) => {
    // Newest first; rowid settles the order of listings created at the same time.
    const newest = db.get<StoredProduct>(
      `SELECT * FROM product WHERE user_id = ? AND carrier <> '' ORDER BY created_at DESC, rowid DESC`,
      user.user_id,
    )
    // Without such a listing the fields come back as empty strings, not missing.
    const {
      shippo_name = '',
      shippo_street1 = '',
      shippo_street2 = '',
      shippo_zipcode = '',
    } = (newest && carrierOf(newest)) ?? {}
    return { shippo_name, shippo_street1, shippo_street2, shippo_zipcode }
  }),

  signedIn(productApi.GET_EDIT_PRODUCT_DATA, { product_id: id }, (context) => {
    // Goes first, so that a stranger's request ends before anything is noted or read.
    const { id: product_id, owner } = ownItem(context, 'product', context.fields.product_id)
    noteMediaShown(context, 'product', product_id, owner)
    return sellersRecord(context.db, product_id, owner)
  }),

  signedIn(authApi.REVIEW_STORE_LAST_GIVEN_DATE_UPDATE, {}, ({ db, user: { user_id } }) => {
    db.update('user', { user_id }, { review_last_open_date: new Date() })
  }),
]
