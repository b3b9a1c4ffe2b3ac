/*
 * Saves and removes bookmarks of business pages, and lists them for their owner. Saving and
 * listing both apply `isOpenTo`, so a bookmark outlives the closing of its page but stays hidden
 * until the page opens again.
 */
import { BusinessApi } from '@/core/api/endpoints'
import { noLongerExists, signedIn } from '../../api/endpoints'
import { flag, id } from '../../api/fields'
import { isOpenTo, type StoredPage } from '../business/pages'
import { shopRow } from '../business/shopRow'

export const savedEndpoints = [
  signedIn(
    BusinessApi.SAVE_SHOPS,
    { shop_id: id, saved: flag },
    ({ db, fields: { shop_id, saved }, user: { user_id } }) => {
      // Removing a bookmark is always possible, whatever has become of the page.
      if (!saved) return void db.run('DELETE FROM saved_shop WHERE user_id = ? AND shop_id = ?', user_id, shop_id)
      // The values belong to the placeholders inside the condition, so they follow `shop_id` in
      // the same order as in the SQL.
      const [isOpen, ...values] = isOpenTo(user_id)
      if (!db.get(`SELECT 1 FROM shop WHERE shop_id = ? AND ${isOpen}`, shop_id, ...values)) throw noLongerExists()
      // Saving twice is no error: the first entry stays, and with it its place in the list.
      db.run('INSERT OR IGNORE INTO saved_shop (user_id, shop_id) VALUES (?, ?)', user_id, shop_id)
    },
  ),

  /** The last saved comes first. */
  signedIn(BusinessApi.GET_SAVE_SHOPS, {}, ({ db, user: { user_id } }) => {
    const [isOpen, ...values] = isOpenTo(user_id)
    return db
      .all<StoredPage>(
        `SELECT shop.* FROM saved_shop AS saved JOIN shop USING (shop_id)
         WHERE saved.user_id = ? AND ${isOpen} ORDER BY saved.entry DESC`,
        user_id,
        ...values,
      )
      .map((shop) => shopRow(db, shop, user_id))
  }),
]
