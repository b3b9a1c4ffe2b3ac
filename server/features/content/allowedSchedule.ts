/*
 * Works out the schedule of an item and refuses it where the author may not schedule. Times are
 * compared as texts, which sort in the order of time.
 */
import { isGateOpen, isPremium } from '@/core/session/rules'
import { check } from '../../api/check'
import type { SignedInContext } from '../../api/endpoints'
import { timestamp } from '../../storage/database'
import { settingsOf } from '../shell/settings'
import type { StoredKind } from './kinds'
import { scheduleFrom, type scheduleShape, type StoredSchedule } from './schedule'

/** `scheduleFrom`, for an author who may schedule at all. `before` is the record so far; one that is live stays so. */
export function allowedSchedule(
  { db, fields, user }: SignedInContext<typeof scheduleShape>,
  { noun }: Pick<StoredKind, 'noun'>,
  before?: Pick<StoredSchedule, 'due_at'> & { created_at: string },
) {
  const now = timestamp()
  const schedule = scheduleFrom(fields, before?.created_at ?? now)
  // Also the way out for no schedule at all: its due_at is empty and sorts before now.
  if (schedule.due_at <= now) return schedule

  // A waiting item may be moved to another time even if its author could no longer schedule a new
  // one.
  const isWaiting = !!before && before.due_at > now
  const author = db.get<{ is_subscription: string }>('SELECT is_subscription FROM user WHERE user_id = ?', user.user_id)
  check([
    [!before || isWaiting, `A published ${noun} can’t be scheduled again.`],
    [
      isWaiting || isGateOpen(settingsOf(db), 'schedule_post', isPremium(author)),
      'Scheduling is not available for your account.',
    ],
  ])
  return schedule
}
