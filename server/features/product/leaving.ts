import type { Leaving } from '../../leaving'

export const productLeaving: Leaving = {
  erases: ['wishlist.user_id'],
  keeps: ['product.user_id', 'product_review.user_id', 'product_report.user_id'],
  /** A withdrawn listing keeps its row, for its orders and chats. Where it was to be fetched concerns nobody any more. */
  leave({ db }, { user_id }) {
    db.run('UPDATE product SET deleted_at = coalesce(deleted_at, ?) WHERE user_id = ?', new Date(), user_id)
    db.update('product', { user_id }, { d2d_address: '', d2d_place_id: '', d2d_apartment_no: '', d2d_description: '' })
    db.run(
      `UPDATE product SET carrier = json_replace(carrier, '$.shippo_name', '', '$.shippo_street1', '', '$.shippo_street2', '')
       WHERE user_id = ? AND carrier <> ''`,
      user_id,
    )
  },
}
