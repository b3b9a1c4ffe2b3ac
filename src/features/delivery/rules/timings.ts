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
export function fromTiming({ date, time, date_utc, time_utc }: DeliveryTiming): PickUpTime {
  const moment = dayjs(toLocalFromUtc(time_utc) || `${date} ${time}`)
  const day = dayjs(toLocalFromUtc(date_utc) || date)
  // The midnight in `date_utc` is still the day before on a phone further west.
  const itsDay = day.isSame(moment, 'day') ? day : moment.startOf('day')
  return { date: itsDay.format(UTC_FORMAT), time: moment.format(UTC_FORMAT) }
}

const momentOf = (timing: DeliveryTiming) => dayjs(fromTiming(timing).time).valueOf()

/** Whether both name the same times. One that has passed by `now` no longer counts: nobody can offer it again. */
export function areSameTimes(some: readonly DeliveryTiming[], others: readonly DeliveryTiming[], now: number) {
  const ahead = (timings: readonly DeliveryTiming[]) => timings.map(momentOf).filter((moment) => moment > now)
  return ahead(some).join() === ahead(others).join()
}

/** A record's time as pages show it: "Tue 5, Mar, 2024" and "02:30 pm". */
export function timingTexts(timing: DeliveryTiming, timePattern = 'hh:mm a') {
  const moment = dayjs(fromTiming(timing).time)
  return { date: moment.format('ddd D, MMM, YYYY'), time: moment.format(timePattern) }
}
