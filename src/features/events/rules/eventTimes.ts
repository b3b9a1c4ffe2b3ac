import dayjs from 'dayjs'
import { isKnownZone, toUtcFromZone } from '@/toolkit/rules/dates'

/** The times of an event, as the clocks of its zone show them: "2026-06-12 19:30:00". */
export interface EventTimes {
  start_time: string
  end_time: string
  /** An unknown one stands for the phone's. */
  timezone: string
}

/** The moment at which the clocks of an event's zone show a time, counted like `Date.now()`. NaN if there is no time. */
export function momentOf(time: string, timezone: string): number {
  if (!time || !isKnownZone(timezone)) return dayjs(time || null).valueOf()
  return Date.parse(`${toUtcFromZone(time, timezone)}Z`)
}

/** An event goes on until its very end, not until the day of it. */
export const hasEnded = ({ end_time, timezone }: EventTimes, now = Date.now()): boolean =>
  momentOf(end_time, timezone) <= now
