import { EVENT_APIS } from '@/core/api/endpoints'
import type { PerformerRow } from '@/features/events/form/types'
import { signedIn } from '../../../api/endpoints'
import { id } from '../../../api/fields'
import type { Resources } from '../../../resources'
import { timestamp, type Database } from '../../../storage/database'
import { notify } from '../../notifications/notifications'
import type { StoredEvent } from '../events'
import type { EventFields } from './eventShape'

type Event = Pick<StoredEvent, 'event_id' | 'event_name' | 'user_id'>

/** Who has performed at a host's events, each address once. Those of one event are marked, and named as they are there. */
const performersKnownTo = (db: Database, host: string, event_id: string) =>
  db
    .all<Omit<PerformerRow, 'is_participate'> & { performs: number }>(
      // With max(), the other columns come from the row that has the highest value.
      `SELECT participate_id AS id, name, event_performer.email, max(event_id = ?) AS performs
       FROM event_performer JOIN event USING (event_id) WHERE event.user_id = ?
       GROUP BY event_performer.email ORDER BY min(event_performer.rowid)`,
      event_id,
      host,
    )
    .map(({ performs, ...row }): PerformerRow => ({ ...row, is_participate: performs ? '1' : '0' }))

/** Asks somebody to perform. Those without an account can't be asked, and are listed by their name at once. */
function invite(
  { db, outbox }: Resources,
  { event_id, event_name, user_id: host }: Event,
  name: string,
  email: string,
) {
  const account = db.get<{ user_id: string }>('SELECT user_id FROM user WHERE email = ? COLLATE NOCASE', email)
  const isAsked = !!account && account.user_id !== host
  db.insert('event_performer', {
    participate_id: db.newId(),
    event_id,
    user_id: account?.user_id ?? null,
    name,
    email,
    has_accepted: !isAsked,
    created_at: timestamp(),
  })
  if (!isAsked) return
  notify(db, outbox, account.user_id, {
    title: event_name,
    body: 'You are invited to perform at this event.',
    data: { type: 'EVENT_DETAILS', id: event_id },
  })
}

/** Gives an event the performers that its form names. Who performs there already stays as they are. */
export function setPerformers(
  resources: Resources,
  event: Event,
  { old_participate_user, new_participate_user }: Pick<EventFields, `${'old' | 'new'}_participate_user`>,
) {
  const { db } = resources
  const known = performersKnownTo(db, event.user_id, event.event_id)
  const kept = known.filter((row) => old_participate_user.some(({ id }) => id === row.id))
  const wanted = new Map([...new_participate_user, ...kept].map((one) => [one.email.toLowerCase(), one]))

  for (const { id, email, is_participate } of known) {
    if (is_participate === '0') continue
    if (!wanted.delete(email.toLowerCase())) db.run('DELETE FROM event_performer WHERE participate_id = ?', id)
  }
  for (const { name, email } of wanted.values()) invite(resources, event, name, email)
}

export const knownPerformers = signedIn(EVENT_APIS.addPerformers, { event_id: id.or('') }, ({ db, fields, user }) =>
  performersKnownTo(db, user.user_id, fields.event_id),
)
