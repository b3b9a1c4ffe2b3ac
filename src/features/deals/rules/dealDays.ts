import dayjs from 'dayjs'

/** The first and the last day of a deal are wall clock times: nobody converts them. */
interface Days {
  start_date: string
  exp_date: string
}

type Moment = Parameters<typeof dayjs>[0]

/** How many days of a deal are left, today included: 1 on its last day, and 0 once it has ended. */
export function daysLeft(exp_date: string, now?: Moment): number {
  const last = dayjs(exp_date).startOf('day')
  return last.isValid() ? Math.max(0, last.diff(dayjs(now).startOf('day'), 'day') + 1) : 0
}

/** A deal can be taken from the beginning of its first day to the end of its last. */
export const isRunning = ({ start_date, exp_date }: Days, now?: Moment) =>
  daysLeft(exp_date, now) > 0 && !dayjs(start_date).isAfter(dayjs(now))
