import { removeUpload } from '../../api/uploads'
import type { Leaving } from '../../leaving'
import { deletedName } from '../accounts/emptyAccount'

export const businessLeaving: Leaving = {
  erases: ['shop.user_id', 'saved_shop.user_id', 'inquiry.seller_id'],
  keeps: ['inquiry.user_id'],
  leave(resources, { user_id }) {
    const { db } = resources
    removeUpload(
      resources,
      db.get<{ name: string }>('SELECT profile AS name FROM shop WHERE user_id = ?', user_id)?.name,
    )
    db.update('inquiry', { user_id }, { first_name: deletedName, last_name: '', email: '', phone_no: '' })
  },
}
