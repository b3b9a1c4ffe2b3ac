import { zipsWithin } from '../../maps/zipsWithin'
import type { Condition } from '../../storage/conditions'
import { reviewStates, storedKind } from '../content/kinds'
import type { SharedKind } from '../sharing/listedItems'

interface Source {
  /** The SQL order of what nobody has boosted. */
  order: string
  /** What is over can neither be seen nor found. */
  isAlive?: () => Condition
  /** What can't be had right now is found, but the feed doesn't offer it. */
  isOpen?: () => Condition
}

/** How the feed and its search take the things of each kind. */
export const sources: Record<SharedKind, Source> = {
  post: { order: 'created_at DESC, post_id' },
  product: { order: 'created_at DESC, product_id', isOpen: () => ['product_status = ?', reviewStates.approved] },
  event: {
    order: 'starts_at, event_id',
    isAlive: () => ['event.state = ? AND event.ends_at > ?', reviewStates.approved, new Date()],
  },
  deal: {
    order: 'created_at DESC, deals_id',
    isAlive: () => ['ends_at >= ?', new Date()],
    isOpen: () => ['starts_at <= ?', new Date()],
  },
  job: { order: 'created_at DESC, job_id' },
}

/** Which things of a kind the feed offers by itself, or a search can find. */
export function isOffered(kind: SharedKind, isSearch = false): Condition[] {
  const { isAlive, isOpen } = sources[kind]
  return [isAlive, isSearch ? undefined : isOpen].flatMap((condition) => (condition ? [condition()] : []))
}

/** How far the feed and its search look. */
export const milesAround = 50

/** Makes each kind's condition for being near a zip code. Without a known place, everything is. */
export function nearTo(zipcode: string) {
  const zips = zipsWithin(zipcode, milesAround)
  if (!zips) return () => []
  const near = JSON.stringify(zips)
  return (kind: SharedKind | 'profile'): Condition[] => {
    const { table, owner } = storedKind(kind)
    const place = `${table}.${kind === 'event' ? 'near_zipcode' : 'zipcode'}`
    // What has no place, such as an online deal, is where its owner lives.
    const home = `(SELECT home.zipcode FROM user AS home WHERE home.user_id = ${table}.${owner})`
    return [[`iif(${place} = '', ${home}, ${place}) IN (SELECT value FROM json_each(?))`, near]]
  }
}
