import type { ContentKind } from '@/features/content/kinds'
import type { Resources } from '../../resources'
import type { Database } from '../../storage/database'
import { forgetAttempts } from '../payments/paying'
import { storedKind, type ItemName } from './kinds'
import { clearMedia } from './media'

type Storage = Pick<Resources, 'db' | 'uploads'>

/** Takes away all that people have added to an item. */
export function clearAdditions(db: Database, { kind, id }: ItemName) {
  for (const table of ['comment', 'feed_like', 'feed_share', 'community_share', 'tab_share', 'boost']) {
    db.run(`DELETE FROM ${table} WHERE kind = ? AND item_id = ?`, kind, id)
  }
}

/** Takes an item away, with its files and all that people have added to it. Its own tables follow by themselves. */
export function deleteItem(storage: Storage, item: ItemName) {
  const { table, id, media } = storedKind(item.kind)
  if (media) clearMedia(storage, item.kind, item.id)
  clearAdditions(storage.db, item)
  forgetAttempts(storage.db, item.id)
  storage.db.run(`DELETE FROM ${table} WHERE ${id} = ?`, item.id)
}

/** The same for all that somebody has of a kind. */
export function deleteItemsOf(storage: Storage, kind: ContentKind, ownerId: string) {
  const { table, id, owner } = storedKind(kind)
  const items = storage.db.all<{ id: string }>(`SELECT ${id} AS id FROM ${table} WHERE ${owner} = ?`, ownerId)
  for (const { id } of items) deleteItem(storage, { kind, id })
}
