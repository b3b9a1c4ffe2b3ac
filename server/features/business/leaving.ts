/*
 * Clears up when an account leaves: its pictures are removed, and the inquiries it sent stay with
 * their sellers but lose the sender's name and contact details.
 */
import { removeUpload } from '../../api/uploads'
import type { Leaving } from '../../leaving'
import { deletedName } from '../accounts/emptyAccount'

export const businessLeaving: Leaving = {
  erases: ['shop.user_id', 'saved_shop.user_id', 'inquiry.seller_id'],
  keeps: ['inquiry.user_id'],
  leave(resources, { user_id }) {
    const { db } = resources
    // UNION drops repeated names, so each upload is removed once.
    const pictures = db.all<{ name: string }>(
      'SELECT profile AS name FROM shop WHERE user_id = ?1 UNION SELECT image FROM inquiry WHERE seller_id = ?1',
      user_id,
    )
    for (const { name } of pictures) removeUpload(resources, name)
    db.update('inquiry', { user_id }, { first_name: deletedName, last_name: '', email: '', phone_no: '' })
  },
}
