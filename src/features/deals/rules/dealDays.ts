import dayjs from 'dayjs'
import { today, toUtcFromZone } from '@/toolkit/rules/dates'

/** The first and the last day of a deal count as a whole, by the clocks of its place. */
interface Days {
  start_date: string
  exp_date: string
  /** Where it is unknown, the phone's own clock stands for that place. */
  timezone?: string
}

const dayOf = (text: string) => text.slice(0, 'YYYY-MM-DD'.length)

/** How many days of a deal are left, today included: 1 on its last day, and 0 once it has ended. */
export function daysLeft({ exp_date, timezone }: Omit<Days, 'start_date'>, now?: number): number {
  const last = dayjs(dayOf(exp_date))
  return last.isValid() ? Math.max(0, last.diff(today(timezone, now), 'day') + 1) : 0
}

/** A deal can be taken from its first day to its last. */
export const isRunning = (deal: Days, now?: number) =>
  daysLeft(deal, now) > 0 && dayOf(deal.start_date) <= today(deal.timezone, now)

/** Why nobody can take a deal today. Undefined while it runs. */
export function whyClosed(deal: Days, now?: number) {
  if (isRunning(deal, now)) return undefined
  return daysLeft(deal, now) ? 'This deal has not begun yet.' : 'This deal has ended.'
}

/** When it begins and ends, in UTC. */
export const timesOf = ({ start_date, exp_date, timezone = '' }: Days) => ({
  starts_at: toUtcFromZone(`${dayOf(start_date)} 00:00:00`, timezone),
  ends_at: toUtcFromZone(`${dayOf(exp_date)} 23:59:59`, timezone),
})
