import type { Database } from '../../storage/database'
import type { Made } from '../payments/paying'
import { findItem, storedKind, type ItemName } from './kinds'

/**
 * What an attempt to add an item has made, unless it was deleted since. Sent again, the form edits it. `paid_id` names the
 * payment of its category's fee.
 */
export function addedItem(db: Database, { kind, id }: ItemName, edit: () => unknown, paid_id = ''): Made | undefined {
  const item = findItem(db, kind, id)
  const { noun, pushType } = storedKind(kind)
  if (!item) return undefined
  const words = `Your ${noun} “${item.title}” has been added.`
  return { id, words, type: paid_id ? pushType : undefined, replace: edit }
}
