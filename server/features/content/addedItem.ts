import type { Database } from '../../storage/database'
import type { Made } from '../payments/paying'
import { findItem, storedKind, type ItemName } from './kinds'

/** What an attempt to add an item has made, unless it was deleted since. Sent again, the form edits it. */
export function addedItem(db: Database, { kind, id }: ItemName, edit: () => unknown): Made | undefined {
  const item = findItem(db, kind, id)
  const { noun, pushType } = storedKind(kind)
  if (!item) return undefined
  const words = `Your ${noun} “${item.title}” has been added.`
  // The fee of its category goes by the same name.
  const fee = db.get('SELECT 1 FROM payment WHERE paid_for = ? AND type = ?', id, noun)
  return { id, words, type: fee ? pushType : undefined, replace: edit }
}
