import type { UserRecord } from '../types'

const readable = ['string', 'number', 'boolean']

/** Fields of the user's record, all as text, whatever the server has sent or the device has kept. */
export const readUserFields = <Some extends Partial<UserRecord>>(sent: Some): Some =>
  Object.fromEntries(
    Object.entries(sent)
      .filter(([, value]) => readable.includes(typeof value))
      .map(([name, value]) => [name, String(typeof value === 'boolean' ? Number(value) : value)]),
  ) as Some

const noDetails = { first_name: '', email: '', zipcode: '' }

export function readUser(record: UserRecord): UserRecord {
  const user = { ...noDetails, ...readUserFields(record) }
  if (!user.user_id || !user.access_token) throw new Error('This record is of nobody who is logged in.')
  return user
}
