import { timeZoneOf } from '../../maps/timeZones'
import type { Database } from '../../storage/database'

/** The time zone that somebody lives in. */
export function homeTimeZone(db: Database, user_id: string) {
  const home = db.get<{ zipcode: string }>('SELECT zipcode FROM user WHERE user_id = ?', user_id)
  return timeZoneOf(home?.zipcode ?? '')
}
