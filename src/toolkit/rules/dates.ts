import dayjs, { type Dayjs } from 'dayjs'
import utc from 'dayjs/plugin/utc.js'

dayjs.extend(utc)

/**
 * The server writes times in UTC in this form. What a form itself holds is local: read and write that with dayjs as it
 * is. Functions without a zone work in the phone's.
 */
export const UTC_FORMAT = 'YYYY-MM-DD HH:mm:ss'

type ServerTime = string | null | undefined

const clocks = new Map<string, Intl.DateTimeFormat>()

/** Tells where the phone is now: Phoenix has the time of Los Angeles in summer, and that of Denver in winter. */
const ownZone = () => [0, 6].map((month) => new Date(2026, month).getTimezoneOffset()).join()

/**
 * Kept, as phones are slow to make one, and lists ask for the same few zones in each row. Without a zone, it is the phone's.
 * Null for an unknown zone.
 */
function clockOf(timeZone?: string): Intl.DateTimeFormat | null {
  const key = timeZone ?? ownZone()
  const kept = clocks.get(key)
  if (kept) return kept
  try {
    const clock = new Intl.DateTimeFormat('en-US', {
      timeZone,
      hourCycle: 'h23',
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
      timeZoneName: 'short',
    })
    clocks.set(key, clock)
    return clock
  } catch {
    return null
  }
}

export const isKnownZone = (timeZone: string): boolean => clockOf(timeZone) !== null

/** How far the clocks of a zone are ahead of UTC at a moment, in milliseconds. An unknown zone stands for the phone's. */
function zoneOffset(moment: number, timeZone: string): number {
  const clock = clockOf(timeZone)
  if (!clock) return -new Date(moment).getTimezoneOffset() * 60_000
  const shown = clock.formatToParts(moment)
  const part = (type: Intl.DateTimeFormatPartTypes) => Number(shown.find((one) => one.type === type)?.value)
  const wallClock = Date.UTC(part('year'), part('month') - 1, part('day'), part('hour'), part('minute'), part('second'))
  return wallClock - Math.floor(moment / 1000) * 1000
}

/** A server time as the clocks of a zone show it; "" when there is none. */
export function toLocalFromUtc(text: ServerTime, pattern = UTC_FORMAT, timeZone?: string): string {
  const moment = dayjs.utc(text ?? '')
  if (!moment.isValid()) return ''
  // A day alone is the same everywhere.
  if (/^\d{4}-\d\d-\d\d$/.test(text ?? '')) return moment.format(pattern)
  return (timeZone ? moment.add(zoneOffset(moment.valueOf(), timeZone)) : moment.local()).format(pattern)
}

/** A wall-clock time, such as an event's, as it stands; "" when there is none. */
export function wallClockText(text: ServerTime, pattern: string): string {
  const moment = dayjs.utc(text ?? '')
  return moment.isValid() ? moment.format(pattern) : ''
}

/** Kept for a minute, as each card of a list asks for it. */
let told = { minute: '', day: '' }

/** The day by the phone's own clock, or that of another zone, as forms and requests hold it: "2026-03-01". */
export function today(timeZone?: string, now = Date.now()): string {
  const minute = `${timeZone} ${Math.floor(now / 60_000)}`
  if (told.minute !== minute) told = { minute, day: toLocalFromUtc(toUtcFromLocal(now), 'YYYY-MM-DD', timeZone) }
  return told.day
}

/** A local date, as the server wants it. */
export const toUtcFromLocal = (date: string | number | Date | Dayjs): string => dayjs(date).utc().format(UTC_FORMAT)

/** The moment at which the clocks of a zone show a date and time, counted like `Date.now()`. NaN if there is no time. */
export function momentInZone(text: string, timeZone: string): number {
  const wallClock = dayjs.utc(text).valueOf()
  if (Number.isNaN(wallClock)) return NaN
  // The offset that holds then is found with the one that holds nearby: they differ only around a clock change.
  const nearby = wallClock - zoneOffset(wallClock, timeZone)
  return wallClock - zoneOffset(nearby, timeZone)
}

/** The same, as the server wants it. */
export const toUtcFromZone = (text: string, timeZone: string): string => toUtcFromLocal(momentInZone(text, timeZone))

/** The day of a server time: Mar 05, 2024. */
export const formatDay = (text: ServerTime, timeZone?: string): string => toLocalFromUtc(text, 'MMM DD, YYYY', timeZone)

/** What people call a zone at a moment: "EST", and in summer "EDT". */
export const shortZoneName = (moment: Date, timeZone?: string): string =>
  clockOf(timeZone)
    ?.formatToParts(moment)
    .find(({ type }) => type === 'timeZoneName')?.value ?? ''

/** A server time in full, with the zone's abbreviation: Tue, Mar 05 at 12:30 PM CST. */
export function dateTimeNewFormat(text: ServerTime, timeZone?: string): string {
  const time = toLocalFromUtc(text, 'ddd, MMM DD [at] h:mm A', timeZone)
  return time && `${time} ${shortZoneName(dayjs.utc(text).toDate(), timeZone)}`.trimEnd()
}

const minutesBetween = (moment: Dayjs, now: number) => Math.max(0, Math.floor((now - moment.valueOf()) / 60_000))
const minutesPerDay = 24 * 60

/** Whether it is of a later day, as what is scheduled: that has no age yet. */
const isComing = (moment: Dayjs, now: number) => moment.isAfter(dayjs(now).endOf('day'))

/** The age of a post: minutes, hours or days, after a month its date. `now` is that of `useNow`. */
export function formatDate(text: ServerTime, now: number): string {
  const moment = dayjs.utc(text ?? '')
  if (!moment.isValid()) return ''
  if (isComing(moment, now)) return formatDay(text)
  const minutes = minutesBetween(moment, now)
  const days = Math.floor(minutes / minutesPerDay)
  if (days >= 30) return moment.local().format('DD MMM, YY HH:mm A')
  if (days >= 1) return `${days} days ago`
  return minutes < 60 ? `${minutes} minutes ago` : `${Math.floor(minutes / 60)} hours ago`
}

/** The age of a comment, an event or a job in days, later in weeks. */
export function getCommentDateString(text: ServerTime, now: number): string {
  const moment = dayjs.utc(text ?? '')
  if (isComing(moment, now)) return formatDay(text)
  const days = moment.isValid() ? Math.floor(minutesBetween(moment, now) / minutesPerDay) : 0
  if (days === 0) return 'Today'
  if (days === 1) return 'Yesterday'
  return days < 7 ? `${days} days ago` : `${Math.floor(days / 7)}w ago`
}

/** The days that a delivery can be booked for: the first with its time, the others from midnight on. */
export function getFromToBetweenDates(from: Dayjs, to: Dayjs): Dayjs[] {
  const days = [from]
  for (let day = from.add(1, 'day'); !day.isAfter(to); day = day.add(1, 'day')) days.push(day.startOf('day'))
  return days
}

/** The times that a delivery can be booked for, half an hour apart. */
export function getFromToBetweenTimes30MinBreak(from: Dayjs, to: Dayjs): Dayjs[] {
  const times = []
  for (let time = from; !time.isAfter(to); time = time.add(30, 'minute')) times.push(time)
  return times
}
