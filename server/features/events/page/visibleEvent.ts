import { noLongerExists, type Context } from '../../../api/endpoints'
import { canSee } from '../../content/canSee'
import { findEvent } from '../events'

/** An event that the caller may open. What is hidden is answered like what is missing. */
export function visibleEvent({ db, user }: Pick<Context, 'db' | 'user'>, event_id: string) {
  const event = canSee(db, 'event', event_id, user?.user_id) ? findEvent(db, event_id) : undefined
  if (!event) throw noLongerExists()
  return event
}
