import { textFields } from '../api/textFields'
import type { UserRecord } from '../types'

const noDetails = { first_name: '', email: '', zipcode: '' }

/** A user's record, whatever the server has sent or the device has kept. */
export function readAccount(record: UserRecord): UserRecord {
  const user = { ...noDetails, ...textFields(record) }
  if (!user.user_id) throw new Error('This record is of nobody.')
  // Whoever has signed up without a place was sent with this one.
  return user.zipcode === '0' ? { ...user, zipcode: '' } : user
}

/** The record of whoever is logged in. */
export function readUser(record: UserRecord): UserRecord {
  const user = readAccount(record)
  if (!user.access_token) throw new Error('This record is of nobody who is logged in.')
  return user
}
