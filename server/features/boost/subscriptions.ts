import type { Database } from '../../storage/database'

/** By the server's own record, whatever a request says. */
export const isMember = (db: Database, user_id: string) =>
  db.get("SELECT 1 FROM user WHERE user_id = ? AND is_subscription = '1'", user_id) !== undefined
