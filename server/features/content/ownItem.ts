import type { ContentKind } from '@/features/content/kinds'
import { requireOwner, type ActingContext } from '../../api/endpoints'
import { canSee } from './canSee'
import { findItem, type Item } from './kinds'

type Asker = Pick<ActingContext, 'db' | 'user'>

/**
 * An item that the caller may see; its `owner` is what an `owner` endpoint needs. What is hidden from them is missing,
 * so that a refusal gives nothing away.
 */
export const visibleItem = ({ db, user }: Asker, kind: ContentKind | undefined, id: string) =>
  kind && canSee(db, kind, id, user.user_id) ? findItem(db, kind, id) : undefined

/** The caller's own item. Refuses the request for any other. */
export function ownItem(asker: Asker, kind: ContentKind | undefined, id: string): Item {
  const item = visibleItem(asker, kind, id)
  requireOwner(asker.user, item?.owner)
  return item
}
