import { isKnownZone, toUtcFromZone } from '@/toolkit/rules/dates'
import type { ScheduleFields } from '@/toolkit/rules/schedule'
import { refuse } from '../../api/answers'
import type { Values } from '../../api/field'
import { date, flag, text, time } from '../../api/fields'
import { timestamp, type Database } from '../../storage/database'
import { storedKind, type ItemName } from './kinds'

/** The columns of a kind that can be scheduled; all are empty for a record that isn't. */
export interface StoredSchedule {
  schedule_date: string
  schedule_time: string
  timezone: string
  /** When the clocks of that zone show that time, in UTC. Lists compare it with now, so nothing has to run then. */
  due_at: string
}

const noSchedule: StoredSchedule = { schedule_date: '', schedule_time: '', timezone: '', due_at: '' }

/** For an endpoint that saves such a record to spread into its fields. */
export const scheduleShape = {
  is_schedule: flag,
  schedule_date: date.optional,
  schedule_time: time.or('00:00'),
  timezone: text(100).optional,
}

type Sent = Values<typeof scheduleShape>

function readSchedule({ is_schedule, schedule_date, schedule_time, timezone }: Sent): StoredSchedule {
  if (!is_schedule || !schedule_date) return noSchedule
  if (!timezone || !isKnownZone(timezone)) throw refuse('Please select time zone')
  const due_at = toUtcFromZone(`${schedule_date} ${schedule_time}`, timezone)
  return { schedule_date, schedule_time, timezone, due_at }
}

/**
 * What to store for the fields that were sent; `createdAt` is the record's so far, or now for a new one. A record that
 * waits counts as created when it falls due: it then arrives as the newest, and not below all that came meanwhile.
 */
export function scheduleFrom(fields: Sent, createdAt: string) {
  const schedule = readSchedule(fields)
  const now = timestamp()
  if (schedule.due_at > now) return { ...schedule, created_at: schedule.due_at }
  return { ...schedule, created_at: createdAt < now ? createdAt : now }
}

/** When others can see an item at the earliest: now, or once it falls due. */
export function liveFrom(db: Database, { kind, id }: ItemName) {
  const { table, id: key, hasSchedule } = storedKind(kind)
  const now = timestamp()
  const due = hasSchedule && db.get<{ due_at: string }>(`SELECT due_at FROM ${table} WHERE ${key} = ?`, id)?.due_at
  return due && due > now ? due : now
}

/** What an answer tells of it. A record that has fallen due is like one that never waited. */
export function scheduleOf(stored: StoredSchedule): ScheduleFields {
  const isWaiting = stored.due_at > timestamp()
  const { schedule_date, schedule_time, timezone } = isWaiting ? stored : noSchedule
  return { is_schedule: isWaiting ? '1' : '0', schedule_date, schedule_time, timezone }
}
