import type { KindIn } from '@/features/content/kinds'
import { eventPrivacy } from '@/features/events/rules/eventCodes'
import { allOf, anyOf, type Condition } from '../../storage/conditions'
import { isPublished, isSharedWith, visibleTo } from '../content/canSee'
import { storedKind } from '../content/kinds'

/** What people post, and so what the feed and the communities mix. */
export type SharedKind = KindIn<'SharePostType'>

export const sharedKinds: readonly SharedKind[] = ['post', 'event', 'deal', 'product', 'job']

/**
 * Which events the viewer finds in lists. A private one opens for whoever has its link, and is listed for its people and for
 * the communities that it was shared into.
 */
export function listedEvents(viewerId?: string): Condition {
  const isPublic: Condition = ['event.event_privacy <> ?', eventPrivacy.private]
  if (!viewerId) return allOf(visibleTo('event'), isPublic)
  const { takingPart } = storedKind('event')
  const isOwn: Condition = ['event.user_id = ?', viewerId]
  const isForViewer = anyOf(isPublic, isOwn, isSharedWith('event', viewerId), [`? IN (${takingPart})`, viewerId])
  return allOf(visibleTo('event', viewerId), isForViewer)
}

/** Which records of a kind the viewer finds in lists of all kinds. Nobody's lists show what still waits, not even theirs. */
export const isListed = (kind: SharedKind, viewerId?: string): Condition =>
  allOf(kind === 'event' ? listedEvents(viewerId) : visibleTo(kind, viewerId), isPublished(kind))
