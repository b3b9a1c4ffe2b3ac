import type { Database } from '../../storage/database'
import type { Made } from '../payments/paying'
import { findItem, storedKind, type ItemName } from './kinds'

/** What an attempt to add an item has made, unless it was deleted since. `paid_id` names the payment of its category's fee. */
export function addedItem(db: Database, { kind, id }: ItemName, paid_id = ''): Made | undefined {
  const item = findItem(db, kind, id)
  const { noun, pushType } = storedKind(kind)
  return item && { id, words: `Your ${noun} “${item.title}” has been added.`, type: paid_id ? pushType : undefined }
}
