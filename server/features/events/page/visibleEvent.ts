import { visibleRow } from '../../content/canSee'
import type { Database } from '../../../storage/database'
import type { StoredEvent } from '../events'

/** An event that the caller may open. */
export const visibleEvent = ({ db, user }: { db: Database; user?: { user_id: string } }, event_id: string) =>
  visibleRow<StoredEvent>(db, 'event', event_id, user?.user_id)
