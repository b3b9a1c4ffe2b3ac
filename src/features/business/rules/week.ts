import { readHours, weekdays, type BusinessDay } from '@/features/people/businessHours'

/** A week without opening hours, with which each new page begins. */
export const closedWeek = (): BusinessDay[] =>
  weekdays.map((day) => ({ day, isOpen: false, is24Hour: false, time: [] }))

/** The stored `time` of a page. What isn't a week of days, as on older pages, stands for a closed one. */
export function weekOf(time: unknown): BusinessDay[] {
  const hours = readHours(time)
  return hours && 'days' in hours ? hours.days : closedWeek()
}

/** The `time` to send: empty for a week that is closed on all days. */
export const timeOf = (week: readonly BusinessDay[]) =>
  week.some(({ is24Hour, time }) => is24Hour || time.length > 0) ? JSON.stringify(week) : ''

/** Whether each of the day's periods has both of its ends. */
export const isComplete = ({ time }: Pick<BusinessDay, 'time'>) =>
  time.every(({ openTime, closeTime }) => openTime && closeTime)

/** The first open day that lacks a time, if any. */
export const unfinishedDay = (week: readonly BusinessDay[]) => week.find((day) => day.isOpen && !isComplete(day))?.day
