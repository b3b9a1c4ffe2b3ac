import { textFields } from '../api/textFields'
import type { UserRecord } from '../types'

const noDetails = { first_name: '', email: '', zipcode: '' }

/** The user's record, whatever the server has sent or the device has kept. */
export function readUser(record: UserRecord): UserRecord {
  const user = { ...noDetails, ...textFields(record) }
  if (!user.user_id || !user.access_token) throw new Error('This record is of nobody who is logged in.')
  return user
}
