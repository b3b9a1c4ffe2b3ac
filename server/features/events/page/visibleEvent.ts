import type { Context } from '../../../api/endpoints'
import { visibleRow } from '../../content/canSee'
import type { StoredEvent } from '../events'

/** An event that the caller may open. */
export const visibleEvent = ({ db, user }: Pick<Context, 'db' | 'user'>, event_id: string) =>
  visibleRow<StoredEvent>(db, 'event', event_id, user?.user_id)
