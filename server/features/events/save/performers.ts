import { EVENT_APIS } from '@/core/api/endpoints'
import type { NewPerformer, PerformerRow } from '@/features/events/form/types'
import { signedIn } from '../../../api/endpoints'
import { id } from '../../../api/fields'
import type { Resources } from '../../../resources'
import { timestamp, type Database } from '../../../storage/database'
import { notify } from '../../notifications/notifications'
import type { StoredEvent } from '../events'
import type { EventFields } from './eventShape'

type Event = Pick<StoredEvent, 'event_id' | 'event_name' | 'user_id'>

interface Performance extends NewPerformer {
  id: string
  event_id: string
}

/** All who perform at a host's events, once for each event. */
const performancesFor = (db: Database, host: string) =>
  db.all<Performance>(
    `SELECT participate_id AS id, event_id, name, event_performer.email FROM event_performer JOIN event USING (event_id)
     WHERE event.user_id = ? ORDER BY event_performer.rowid`,
    host,
  )

const keyOf = ({ email }: NewPerformer) => email.toLowerCase()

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

/**
 * Gives an event the performers that its form names. Who performs there already stays, under the name that the form has now.
 * The old ones may be told by what they have done at another event of the host.
 */
export function setPerformers(
  resources: Resources,
  event: Event,
  { old_participate_user, new_participate_user }: Pick<EventFields, `${'old' | 'new'}_participate_user`>,
) {
  const { db } = resources
  const named = new Map(old_participate_user.map(({ id, name }) => [id, name]))
  const performances = performancesFor(db, event.user_id)
  const kept = performances.flatMap((one) => (named.has(one.id) ? { ...one, name: named.get(one.id) || one.name } : []))
  const wanted = new Map([...kept, ...new_participate_user].map((one) => [keyOf(one), one]))

  for (const one of performances) {
    if (one.event_id !== event.event_id) continue
    const [participate_id, asked] = [one.id, wanted.get(keyOf(one))]
    if (asked) db.update('event_performer', { participate_id }, { name: asked.name })
    else db.run('DELETE FROM event_performer WHERE participate_id = ?', participate_id)
    wanted.delete(keyOf(one))
  }
  for (const { name, email } of wanted.values()) invite(resources, event, name, email)
}

/** Whom the host can choose from, each address once, as they were last named. Those of the event in question are marked. */
export const knownPerformers = signedIn(EVENT_APIS.addPerformers, { event_id: id.or('') }, ({ db, fields, user }) => {
  const known = new Map<string, PerformerRow>()
  for (const { event_id, ...one } of performancesFor(db, user.user_id)) {
    const performs = event_id === fields.event_id
    if (performs || known.get(keyOf(one))?.is_participate !== '1')
      known.set(keyOf(one), { ...one, is_participate: performs ? '1' : '0' })
  }
  return [...known.values()]
})
