import type { ContentKind } from '@/features/content/kinds'
import type { ConsoleAction } from '../../console/consoleAction'
import { latest } from '../../console/latestChoices'
import type { Resources } from '../../resources'
import type { Condition } from '../../storage/conditions'
import { firstNameOf } from '../accounts/playedPeople'
import { keepNotification, notify } from '../notifications/notifications'
import { coverOf } from './coverOf'
import { findItem, reviewStates, storedKind, storedKinds, type Item, type StoredKind } from './kinds'

interface Button {
  label: string
  /** The records of a kind to which it can be done; nothing for a kind that it doesn't concern. */
  fits(stored: StoredKind): Condition | undefined
  /** What it does for records that wait for the reviewer, if that is good news. */
  step?: string
  run(resources: Resources, item: Item): void
}

interface Row {
  id: string
  label: string
  state: string | null
  owner: string
  at: string
}

/** A button for the records of all kinds. Its choices are named "product 1001". */
const forAllKinds = ({ label, fits, step, run }: Button): ConsoleAction => ({
  person: 'Reviewer',
  label,
  choices: ({ db }) =>
    Object.entries(storedKinds).flatMap(([kind, stored]) => {
      const [where, ...values] = fits(stored) ?? []
      if (!where) return []
      const found = latest(
        `SELECT ${stored.id} AS id, ${stored.title} AS label, ${stored.review ?? 'NULL'} AS state,
           ${stored.owner} AS owner, created_at AS at FROM ${stored.table}
         WHERE ${where} AND ${stored.deleted ?? 'NULL'} IS NULL
           AND (SELECT owner.deleted_at FROM user AS owner WHERE owner.user_id = ${stored.table}.${stored.owner}) IS NULL`,
      )
      const rows = db.all<Row>(`SELECT * FROM ${found} ORDER BY state, label`, ...values)
      return rows.map(({ id, label, state, owner, at }) => ({
        id: `${kind} ${id}`,
        label: `${label} (${stored.noun})`,
        waits:
          step && state === reviewStates.pending
            ? { title: `${label}, for ${firstNameOf(db, owner)}`, step, at }
            : undefined,
      }))
    }),
  run(resources, choice) {
    const [kind, id = ''] = choice.split(' ')
    const item = findItem(resources.db, kind as ContentKind, id)
    if (item) run(resources, item)
  },
})

function tellOwner({ db, outbox }: Resources, { kind, id, owner, title }: Item, message: string) {
  const { pushType } = storedKind(kind)
  notify(db, outbox, owner, { title, body: message, data: { type: pushType, id } })
  // Of the things that people post, the notification list opens listings only.
  if (kind !== 'product') return
  keepNotification(db, owner, { type: 'product', title, message, image: coverOf(db, kind, id), product_id: id })
}

/** A verdict can be taken back. Further states, such as "sold", are their owner's affair and stay. */
const verdict = (label: string, state: 'approved' | 'rejected') =>
  forAllKinds({
    label,
    fits: ({ review }) =>
      review
        ? [`${review} IN (?, ?)`, reviewStates.pending, reviewStates[state === 'approved' ? 'rejected' : 'approved']]
        : undefined,
    step: state === 'approved' ? 'Vicinora approves it' : undefined,
    run(resources, item) {
      const { table, id, review, noun } = storedKind(item.kind)
      resources.db.run(`UPDATE ${table} SET ${review} = ? WHERE ${id} = ?`, reviewStates[state], item.id)
      tellOwner(resources, item, `Your ${noun} has been ${state}.`)
    },
  })

const makeDue = forAllKinds({
  label: 'Make a scheduled record due now',
  fits: ({ hasSchedule }) => (hasSchedule ? ['due_at > ?', new Date()] : undefined),
  run({ db }, item) {
    const { table, id } = storedKind(item.kind)
    const now = new Date()
    db.update(table, { [id]: item.id }, { due_at: now, created_at: now })
  },
})

export const reviewerActions = [
  verdict('Approve a record', 'approved'),
  verdict('Reject a record', 'rejected'),
  makeDue,
]
