import dayjs from 'dayjs'
import { toLocalFromUtc, toUtcFromLocal, UTC_FORMAT } from '@/toolkit/rules/dates'
import type { DeliveryTiming, PickUpTime } from '../types'

/** A form's time as it is sent. */
export const toTiming = ({ date, time }: PickUpTime): Required<DeliveryTiming> => ({
  date: dayjs(date).format('YYYY-MM-DD'),
  time: dayjs(time).format('HH:mm'),
  date_utc: toUtcFromLocal(date),
  time_utc: toUtcFromLocal(time),
})

/** A record's time by the phone's clock. */
export const fromTiming = ({ date, time, date_utc, time_utc }: DeliveryTiming): PickUpTime => ({
  date: toLocalFromUtc(date_utc) || dayjs(date).format(UTC_FORMAT),
  time: toLocalFromUtc(time_utc) || dayjs(`${date} ${time}`).format(UTC_FORMAT),
})

/**
 * A record's time as pages show it: "Tue 5, Mar, 2024" and "02:30 pm". The day is that of the time itself: the
 * midnight in `date_utc` is still the day before for a reader further west.
 */
export function timingTexts(timing: DeliveryTiming, timePattern = 'hh:mm a') {
  const moment = dayjs(fromTiming(timing).time)
  return { date: moment.format('ddd D, MMM, YYYY'), time: moment.format(timePattern) }
}
