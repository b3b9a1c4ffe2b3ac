import type { Caller } from '../../api/endpoints'
import { removeUpload } from '../../api/uploads'
import type { Resources } from '../../resources'

/** By this name goes whatever stays of people who have left. */
export const deletedName = 'Deleted user'

/** Leaves of a person only that there was one. Their address can sign up anew. */
export function emptyAccount(resources: Resources, { user_id, email }: Pick<Caller, 'user_id' | 'email'>): undefined {
  const { db } = resources
  removeUpload(resources, db.get<{ profile: string }>('SELECT profile FROM user WHERE user_id = ?', user_id)?.profile)

  const left = {
    first_name: deletedName,
    // Each row needs its own, and this is nobody's address.
    email: `deleted ${user_id}`,
    email_setting: '0',
    notification: '0',
    deleted_at: new Date(),
  }
  const stays = ['user_id', 'created_at', ...Object.keys(left)]
  const defaults = db
    .all<{ name: string; value: string | null }>(`SELECT name, dflt_value AS value FROM pragma_table_info('user')`)
    .filter(({ name }) => !stays.includes(name))
    .map(({ name, value }) => `${name} = ${value}`)
  db.run(`UPDATE user SET ${defaults.join(', ')} WHERE user_id = ?`, user_id)
  db.update('user', { user_id }, left)

  for (const table of ['account_try', 'one_time_code']) db.run(`DELETE FROM ${table} WHERE email = ?`, email)
}
