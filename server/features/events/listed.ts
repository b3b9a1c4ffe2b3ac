import { eventPrivacy } from '@/features/events/rules/eventCodes'
import { allOf, anyOf, type Condition } from '../../storage/conditions'
import { visibleTo } from '../content/canSee'

const takesPart = `
  event.event_id IN (SELECT event_id FROM event_host WHERE user_id = ?)
  OR event.event_id IN (SELECT event_id FROM event_performer WHERE user_id = ?)
  OR event.event_id IN (SELECT event_id FROM event_guest WHERE user_id = ? AND is_going = '1')`

/** Which events the viewer finds in lists. A private one opens for whoever has its link, and is listed for its people. */
export function listedFor(viewerId?: string): Condition {
  const isPublic: Condition = ['event.event_privacy <> ?', eventPrivacy.private]
  if (!viewerId) return allOf(visibleTo('event'), isPublic)
  const isOwn: Condition = ['event.user_id = ?', viewerId]
  return allOf(visibleTo('event', viewerId), anyOf(isPublic, isOwn, [takesPart, viewerId, viewerId, viewerId]))
}
