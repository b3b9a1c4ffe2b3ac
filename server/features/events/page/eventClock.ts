/*
 * Gives the console actions that shift an event's start and end relative to the present. Each
 * action gets the event's current length and returns two moments, which are written back as local
 * times in the event's own time zone.
 */
import { momentInZone, toLocalFromUtc } from '@/toolkit/rules/dates'
import type { ConsoleAction } from '../../../console/consoleAction'
import { latestChoices } from '../../../console/latestChoices'
import { timestamp } from '../../../storage/database'
import { hour, minute } from '../../../time'
import { findEvent, updateEvent } from '../events'

/** Moves an event on its own clock, so that what depends on the time can be seen now. */
const move = (label: string, times: (length: number) => { start: number; end: number }): ConsoleAction => ({
  person: 'The clock of an event',
  label,
  choices: ({ db }) =>
    latestChoices(db, `SELECT event_id AS id, event_name || ' (' || event_id || ')' AS label FROM event`),
  run({ db }, event_id) {
    const event = findEvent(db, event_id)
    if (!event) return
    const { timezone } = event
    // Both ends are read in the event's zone, so their difference is its real length in
    // milliseconds.
    const { start, end } = times(momentInZone(event.end_time, timezone) - momentInZone(event.start_time, timezone))
    const clock = (moment: number) => toLocalFromUtc(timestamp(moment), undefined, timezone)
    const [start_time, end_time] = [clock(start), clock(end)]
    updateEvent(db, event, { start_date: start_time, start_time, end_date: end_time, end_time })
  },
})

export const eventClockActions = [
  move('Started three hours ago', (length) => {
    // The event must still be running: one of two hours would have ended an hour ago, so its end
    // moves to an hour from now, while one of five hours ends in two.
    const start = Date.now() - 3 * hour
    return { start, end: Math.max(start + length, Date.now() + hour) }
  }),
  move('Ended', (length) => {
    const end = Date.now() - minute
    return { start: end - length, end }
  }),
]
