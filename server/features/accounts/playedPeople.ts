/** Most neighbours have no login. What waits for one of them is a button of the console, which does it in their name. */
import type { ActingContext } from '../../api/endpoints'
import type { Resources } from '../../resources'
import type { Database } from '../../storage/database'

type Person = ActingContext['user']

const find = (db: Database, user_id: string) =>
  db.get<Person>('SELECT user_id, email, first_name FROM user WHERE user_id = ?', user_id)!

/** What the console calls somebody: "Priya". */
export const firstNameOf = (db: Database, user_id: string) => find(db, user_id).first_name.split(' ')[0]!

/** Whoever has signed up can, and so can a demo person once they have a password. */
export const canLogIn = (db: Database, user_id: string) =>
  !!db.get(
    `SELECT 1 FROM user WHERE user_id = ?1
       AND (password_hash IS NOT NULL OR EXISTS (SELECT 1 FROM social_identity WHERE user_id = ?1))`,
    user_id,
  )

/** What a handler would see if this person sent these fields. */
export const actingAs = <Sent>(resources: Resources, user_id: string, fields: Sent): ActingContext<Sent> => ({
  ...resources,
  user: find(resources.db, user_id),
  fields,
})
