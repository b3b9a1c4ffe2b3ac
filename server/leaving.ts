import type { Caller } from './api/endpoints'
import type { Resources } from './resources'
import type { Database } from './storage/database'

/** A column that holds a user_id, as `table.column`. */
type PersonColumn = `${string}.${string}`

/**
 * What a feature does for somebody who deletes their account. The account's own row is emptied, so that whatever stays is
 * by "Deleted user". Each column that names a person stands in one of the two lists; a test sees to it.
 */
export interface Leaving {
  /** The rows of these go. */
  erases?: readonly PersonColumn[]
  /** The rows of these stay, without anything that tells who it was. */
  keeps?: readonly PersonColumn[]
  /** Whether others count on something that is under way. The account has to stay until then. */
  isAwaited?: (db: Database, user_id: string) => boolean
  /**
   * What else is to be done. It comes before any row goes, and in no order among the features. A refusal here also keeps the
   * account, and says what comes first.
   */
  leave?: (resources: Resources, person: Caller) => undefined
}

let byFeature: readonly Leaving[] = []

/** Called once, with what each feature does. */
export const fillLeavings = (all: readonly Leaving[]) => void (byFeature = all)

export const isAwaited = (db: Database, user_id: string) =>
  byFeature.some((feature) => feature.isAwaited?.(db, user_id))

/** Takes a person out of all features. */
export function leaveAll(resources: Resources, person: Caller) {
  for (const { leave } of byFeature) leave?.(resources, person)
  for (const name of byFeature.flatMap(({ erases = [] }) => erases)) {
    const [table, column] = name.split('.')
    resources.db.run(`DELETE FROM ${table} WHERE ${column} = ?`, person.user_id)
  }
}
