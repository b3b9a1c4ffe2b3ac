import { momentInZone } from '@/toolkit/rules/dates'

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
