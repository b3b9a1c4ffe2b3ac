import { parseJSONList } from '@/toolkit/rules/json'

/** Both as "09:30 AM". */
interface Period {
  openTime: string
  closeTime: string
}

export interface BusinessDay {
  /** "Sunday" to "Saturday". */
  day: string
  isOpen: boolean
  is24Hour: boolean
  time: Period[]
}

/** A business's week. Older pages hold free texts in place of days. */
export type BusinessHours = { days: BusinessDay[] } | { texts: string[] }

/** One row of a week. That of an older page has no `day`. */
export interface WeekRow {
  day?: string
  lines: string[]
  isToday: boolean
}

export const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday']

const isOn = ({ day }: BusinessDay, date: Date) => day.toLowerCase() === weekdays[date.getDay()]?.toLowerCase()

type Entry = Partial<Record<keyof BusinessDay, unknown>>

const readDay = ({ day, isOpen, is24Hour, time }: Entry): BusinessDay => ({
  day: String(day),
  isOpen: Boolean(isOpen),
  is24Hour: Boolean(is24Hour),
  time: Array.isArray(time) ? time.filter(Boolean) : [],
})

/** Reads the `time` of a profile or business page: JSON text, or already a list. Null if it holds no hours. */
export function readHours(time: unknown): BusinessHours | null {
  const entries = parseJSONList<Entry | null>(time).filter((entry) => entry !== null)
  if (entries.length > 0 && entries.every(({ day }) => day)) return { days: entries.map(readDay) }
  const texts = entries.flatMap((entry) => (typeof entry.time === 'string' && entry.time) || [])
  return texts.length > 0 ? { texts } : null
}

/** Today's hours, with a line for each period, and the word before them. */
export function getTodaySchedule(hours: BusinessHours, now = new Date()): { before?: string; lines: string[] } {
  if ('texts' in hours) return { lines: hours.texts.slice(0, 1) }
  const today = hours.days.find((day) => isOn(day, now))
  if (!today?.isOpen) return { lines: ['Closed'] }
  if (today.time.length === 0) return { lines: [today.is24Hour ? 'Open 24 hours' : 'No times set for today'] }
  return { before: 'Today :', lines: today.time.map(({ openTime, closeTime }) => `${openTime}-${closeTime}`) }
}

function linesOf({ isOpen, is24Hour, time }: BusinessDay) {
  if (!isOpen) return ['Closed']
  return is24Hour ? ['Open 24 hours'] : time.map(({ openTime, closeTime }) => `${openTime} - ${closeTime}`)
}

/** The whole week, in its stored order. */
export function weekRows(hours: BusinessHours, now = new Date()): WeekRow[] {
  if ('texts' in hours) return hours.texts.map((text) => ({ lines: [text], isToday: false }))
  return hours.days.map((entry) => ({
    day: entry.day.charAt(0).toUpperCase() + entry.day.slice(1),
    lines: linesOf(entry),
    isToday: isOn(entry, now),
  }))
}
