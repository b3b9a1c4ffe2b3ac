/** The people as whom nobody can log in. Whatever waits for them is a button of the console. */
import type { Database } from '../../storage/database'

/** What the console calls somebody: "Priya". */
export const firstNameOf = (db: Database, user_id: string | null) =>
  db.get<{ first_name: string }>('SELECT first_name FROM user WHERE user_id = ?', user_id)?.first_name.split(' ')[0] ??
  ''
