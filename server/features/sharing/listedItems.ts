import type { KindIn } from '@/features/content/kinds'
import { allOf, type Condition } from '../../storage/conditions'
import { isPublished, visibleTo } from '../content/canSee'
import { listedFor } from '../events/listed'

/** What people post, and so what the feed and the communities mix. */
export type SharedKind = KindIn<'SharePostType'>

export const sharedKinds: readonly SharedKind[] = ['post', 'event', 'deal', 'product', 'job']

/** Which records of a kind the viewer finds in lists of all kinds. Nobody's lists show what still waits, not even theirs. */
export const isListed = (kind: SharedKind, viewerId?: string): Condition =>
  allOf(kind === 'event' ? listedFor(viewerId) : visibleTo(kind, viewerId), isPublished(kind))
