import { wishlistApi } from '@/core/api/endpoints'
import { signedIn } from '../../../api/endpoints'
import { id } from '../../../api/fields'
import type { Database } from '../../../storage/database'
import { visibleTo } from '../../content/canSee'
import { vendorRecords } from '../../delivery/vendors'
import { visibleProduct } from '../productRecord'
import { productRow, type StoredProduct } from '../products'

export const saveProduct = (db: Database, user_id: string, product_id: string) =>
  db.run('INSERT OR IGNORE INTO wishlist (user_id, product_id) VALUES (?, ?)', user_id, product_id)

export const wishlistEndpoints = [
  signedIn(wishlistApi.WISHLIST, {}, ({ db, user: { user_id } }) => {
    const [isVisible, ...values] = visibleTo('product', user_id)
    const saved = db.all<StoredProduct>(
      `SELECT product.* FROM wishlist JOIN product USING (product_id)
       WHERE wishlist.user_id = ? AND ${isVisible} ORDER BY wishlist.entry DESC`,
      user_id,
      ...values,
    )
    const vendors = vendorRecords(db)
    return saved.map((product) => productRow(product, vendors))
  }),

  signedIn(wishlistApi.ADD, { product_id: id }, ({ db, fields, user: { user_id } }) => {
    const { product_id } = visibleProduct(db, fields.product_id, user_id)
    saveProduct(db, user_id, product_id)
    return { product_id }
  }),

  signedIn(wishlistApi.REMOVE, { product_id: id }, ({ db, fields: { product_id }, user }) => {
    db.run('DELETE FROM wishlist WHERE user_id = ? AND product_id = ?', user.user_id, product_id)
    return { product_id }
  }),
]
