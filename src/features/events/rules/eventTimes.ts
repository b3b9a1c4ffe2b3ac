import { isKnownZone, momentInZone, shortZoneName, wallClockText } from '@/toolkit/rules/dates'
import type { EventDateRecord } from '../types'

/** The times of an event, as the clocks of its zone show them: "2026-06-12 19:30:00". */
export interface EventTimes {
  start_time: string
  end_time: string
  /** An unknown one stands for the phone's. */
  timezone: string
}

/** An event goes on until its very end, not until the day of it. */
export const hasEnded = ({ end_time, timezone }: EventTimes, now = Date.now()): boolean =>
  momentInZone(end_time, timezone) <= now

/** What people call an event's zone on its day ("EDT"), or what the host has called it. */
function zoneText(time: string, timezone: string) {
  const moment = momentInZone(time, timezone)
  return isKnownZone(timezone) && moment ? shortZoneName(new Date(moment), timezone) : timezone
}

/** One of an event's dates, for the strip of them: "Jun 12, 07:30 PM" and "EDT". */
export const dateTexts = ({ start_time, start_date, timezone }: EventDateRecord) => ({
  time: wallClockText(start_time, 'MMM DD, hh:mm A') || '-',
  zone: (start_date && zoneText(start_time, timezone)) || '-',
})

/** "Friday, Jun 12, 2026" and "07:30 PM - 10:00 PM EDT". An event of several days names the first and the last. */
export function whenTexts({ start_time, end_time, timezone }: EventTimes) {
  const days = [start_time, end_time].map((time) => wallClockText(time, 'dddd, MMM DD, YYYY')).filter(Boolean)
  const times = [start_time, end_time].map((time) => wallClockText(time, 'hh:mm A')).filter(Boolean)
  return {
    days: [...new Set(days)].join(' to '),
    times: `${times.join(' - ')} ${zoneText(start_time, timezone)}`.trim(),
  }
}
