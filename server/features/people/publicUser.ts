import type { PublicUser } from '@/features/people/types'
import { refuse } from '../../api/answers'
import { uploadAddress } from '../../http/files'
import type { Database } from '../../storage/database'

/** For a query that joins the table `user`; `toPublicUser` makes the record of its rows. */
export const publicColumns =
  'user.user_id, user.first_name, user.profile, user.verified, user.verified_provela, user.is_subscription'

export const toPublicUser = (row: PublicUser): PublicUser => ({
  user_id: row.user_id,
  first_name: row.first_name,
  profile: uploadAddress(row.profile),
  // Many an answer has no room for the other mark.
  verified: row.verified_provela === '1' ? '1' : row.verified,
  verified_provela: row.verified_provela,
  is_subscription: row.is_subscription,
})

/** What any answer may tell of another person. */
export function publicUser(db: Database, user_id: string) {
  const row = db.get<PublicUser>(`SELECT ${publicColumns} FROM user WHERE user_id = ?`, user_id)
  return row && toPublicUser(row)
}

/** False for somebody who has deleted their account. Their words and orders still have a public user. */
export const hasAccount = (db: Database, user_id: string) =>
  !!db.get('SELECT 1 FROM user WHERE user_id = ? AND deleted_at IS NULL', user_id)

/** Refuses what is meant for somebody who has deleted their account. */
export function requireAccount(db: Database, user_id: string) {
  if (!hasAccount(db, user_id)) throw refuse('This account no longer exists.')
}
