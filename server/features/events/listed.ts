import { eventPrivacy } from '@/features/events/rules/eventCodes'
import { allOf, anyOf, type Condition } from '../../storage/conditions'
import { visibleTo } from '../content/canSee'
import { storedKind } from '../content/kinds'

/** Which events the viewer finds in lists. A private one opens for whoever has its link, and is listed for its people. */
export function listedFor(viewerId?: string): Condition {
  const isPublic: Condition = ['event.event_privacy <> ?', eventPrivacy.private]
  if (!viewerId) return allOf(visibleTo('event'), isPublic)
  const { takingPart } = storedKind('event')
  const isOwn: Condition = ['event.user_id = ?', viewerId]
  return allOf(visibleTo('event', viewerId), anyOf(isPublic, isOwn, [`? IN (${takingPart})`, viewerId]))
}
