import type { Database } from '../../storage/database'
import { canSee, refuseHidden } from '../content/canSee'
import type { ItemName } from '../content/kinds'

/** Refuses the request if this viewer may not see the post, or whatever else a row of the feed stands for. */
export function requireVisible(db: Database, { kind, id }: ItemName, viewerId?: string) {
  if (!canSee(db, kind, id, viewerId)) throw refuseHidden('post')
}
