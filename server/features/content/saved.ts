import type { ContentKind } from '@/features/content/kinds'
import { refuse } from '../../api/answers'
import type { Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { storedKind, type ItemName } from './kinds'

/** Puts an item among those that somebody has saved, or takes it from there. Doing so again changes nothing. */
export function setSaved(db: Database, { kind, id }: ItemName, user_id: string, isSaved: boolean) {
  const { savedIn, id: key } = storedKind(kind)
  if (!savedIn) throw refuse('This can’t be saved.')
  if (isSaved) db.run(`INSERT OR IGNORE INTO ${savedIn} (user_id, ${key}) VALUES (?, ?)`, user_id, id)
  else db.run(`DELETE FROM ${savedIn} WHERE user_id = ? AND ${key} = ?`, user_id, id)
}

export function isSaved(db: Database, { kind, id }: ItemName, viewerId?: string): boolean {
  const { savedIn, id: key } = storedKind(kind)
  if (!savedIn || !viewerId) return false
  return !!db.get(`SELECT 1 FROM ${savedIn} WHERE user_id = ? AND ${key} = ?`, viewerId, id)
}

/** The rows of a kind that somebody has saved, the last saved first. `isListed` is the condition for those they may see. */
export function savedBy<Row extends object>(
  db: Database,
  kind: ContentKind,
  user_id: string,
  [isListed, ...values]: Condition,
) {
  const { savedIn, table, id } = storedKind(kind)
  return db.all<Row>(
    `SELECT ${table}.* FROM ${savedIn} AS saved JOIN ${table} USING (${id})
     WHERE saved.user_id = ? AND ${isListed} ORDER BY saved.entry DESC`,
    user_id,
    ...values,
  )
}
