import type { Database } from '../../storage/database'

/** The premium tab that others see and that takes shares: it is switched on, and its owner is a member. */
export const activeTabOf = (db: Database, userId: string) =>
  db.get<{ id: string; tab_name: string }>(
    `SELECT tab_id AS id, tab_name FROM premium_tab AS tab JOIN user USING (user_id)
     WHERE user_id = ? AND tab.status = '1' AND user.is_subscription = '1'`,
    userId,
  )
