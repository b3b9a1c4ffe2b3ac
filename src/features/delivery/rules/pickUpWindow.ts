import dayjs, { type Dayjs } from 'dayjs'
import type { Settings } from '@/core/session/rules'
import { getFromToBetweenDates, getFromToBetweenTimes30MinBreak, UTC_FORMAT } from '@/toolkit/rules/dates'
import { fromTwelveHours } from '@/toolkit/rules/twelveHours'
import type { PickUpTime } from '../types'

/** When the drivers call. `start` and `end` are minutes after midnight. */
export interface PickUpWindow {
  start: number
  end: number
  leadHours: number
  maxDays: number
}

export const mostTimes = 3
const hoursApart = 2

export const tooManyTimes = `Maximum ${mostTimes} time selections are allowed.`
export const timesTooClose = `Cannot add selected time. Time difference between added should be at least ${hoursApart} hours.`

/** The minutes until "09:30 AM"; NaN for what is no time. */
function minutesOf(clock = '') {
  const [hours, minutes] = fromTwelveHours(clock).split(':').map(Number)
  return Number(hours) * 60 + Number(minutes)
}

function wholeOr(fallback: number, text = '') {
  const value = parseInt(text, 10)
  return Number.isNaN(value) ? fallback : value
}

/** Null if the settings name none that can be read. Nothing is offered then. */
export function pickUpWindow(settings: Settings | null): PickUpWindow | null {
  const start = minutesOf(settings?.d2d_pickup_schedule_start_time)
  const end = minutesOf(settings?.d2d_pickup_schedule_end_time)
  if (!(start <= end)) return null
  return {
    start,
    end,
    leadHours: wholeOr(1, settings?.d2d_pickup_time_hours),
    maxDays: wholeOr(5, settings?.d2d_pickup_maximum_days),
  }
}

const hourOf = (minutes: number) => Math.floor(minutes / 60)
const at = (day: Dayjs, minutes: number) =>
  day
    .startOf('day')
    .hour(hourOf(minutes))
    .minute(minutes % 60)
const asValue = (moment: Dayjs) => moment.format(UTC_FORMAT)

/**
 * The days that can be chosen. The first holds the hour from which it can, the others their midnight. `skipsLateDay`
 * leaves out a first day whose window has reached its last hour.
 */
export function offeredDates(window: PickUpWindow, now: Dayjs, { skipsLateDay }: { skipsLateDay: boolean }) {
  const soon = now.add(window.leadHours, 'hour')
  const isLate = skipsLateDay && soon.hour() >= hourOf(window.end)
  const first = isLate ? at(soon.add(1, 'day'), window.start) : soon
  return getFromToBetweenDates(first.startOf('hour'), now.add(window.maxDays, 'day')).map(asValue)
}

/** The times on one of `offeredDates`. */
export function offeredTimes(window: PickUpWindow, date: string) {
  const day = dayjs(date)
  const first = day.hour() > hourOf(window.start) ? day : at(day, window.start)
  return getFromToBetweenTimes30MinBreak(first, at(day, window.end)).map(asValue)
}

/** Whether a time of day, "17:30", lies in the window. */
export function isInWindow({ start, end }: PickUpWindow, time: string) {
  const minutes = Number(time.slice(0, 2)) * 60 + Number(time.slice(3))
  return start <= minutes && minutes <= end
}

/** Whether moments, in milliseconds and in their order, keep their distance. */
export const areFarEnoughApart = (moments: number[]) =>
  moments.every((moment, place) => moment - (moments[place - 1] ?? -Infinity) >= hoursApart * 3_600_000)

/** The list with another time in its place. Null if that is too close to one of the others. */
export function withTime(times: readonly PickUpTime[], added: PickUpTime) {
  const all = [...times, added].sort((a, b) => a.time.localeCompare(b.time))
  return areFarEnoughApart(all.map(({ time }) => dayjs(time).valueOf())) ? all : null
}

export const isAhead = ({ time }: PickUpTime) => dayjs(time).isAfter(dayjs())
