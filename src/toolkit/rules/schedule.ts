import type { FieldRule } from './firstFailing'
import { isOn } from './presence'

/** When something goes live, on the wall clock of its zone. Each part is "" until it is chosen. */
export interface Schedule {
  date: string
  time: string
  timeZone: string
}

/** The same in a request and in a record. */
export type ScheduleFields = { is_schedule: string; schedule_date: string; schedule_time: string; timezone: string }

export const noSchedule: Schedule = { date: '', time: '', timeZone: '' }

export const scheduleRules = ({ date, timeZone }: Schedule): FieldRule<keyof Schedule>[] => [
  [date !== '', 'Please select date', 'date'],
  [timeZone !== '', 'Please select time zone', 'timeZone'],
]

/** Without a date there is no schedule, and without a time it is due at midnight. */
export function scheduleFields(schedule: Schedule): ScheduleFields {
  const { date, time, timeZone } = schedule.date ? schedule : noSchedule
  return { is_schedule: date ? '1' : '0', schedule_date: date, schedule_time: time || '00:00', timezone: timeZone }
}

/** What an edit starts with. Records may add seconds to the time, and a time to the date. */
export function scheduleFromRecord(record: Partial<Record<keyof ScheduleFields, string | null>>): Schedule {
  if (!isOn(record.is_schedule) || !record.schedule_date) return noSchedule
  return {
    date: record.schedule_date.slice(0, 'YYYY-MM-DD'.length),
    time: record.schedule_time?.slice(0, 'HH:mm'.length) ?? '',
    timeZone: record.timezone ?? '',
  }
}
