import { createHash, randomInt, timingSafeEqual } from 'node:crypto'
import { wallClockText } from '@/toolkit/rules/dates'
import type { Outbox } from '../../push/outbox'
import type { Database } from '../../storage/database'
import type { StoredEvent } from './events'

/** Without those that are easily mixed up. */
const letters = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789'

const newCode = () => Array.from({ length: 8 }, () => letters[randomInt(letters.length)]).join('')

/** What is kept of the code with which people say that they perform at an event. */
export const hashOfCode = (event_id: string, code: string) =>
  createHash('sha256').update(`${event_id}:${code.trim().toUpperCase()}`).digest('hex')

export const isCodeOf = ({ event_id, code_hash }: Pick<StoredEvent, 'event_id' | 'code_hash'>, code: string) =>
  code_hash !== '' && timingSafeEqual(Buffer.from(code_hash), Buffer.from(hashOfCode(event_id, code)))

/** Gives an event its performer code: mails it to the host, who alone passes it on, and returns its hash to be kept. */
export function sendPerformerCode(
  { db, outbox }: { db: Database; outbox: Outbox },
  {
    event_id,
    event_name,
    user_id,
    start_time,
  }: Pick<StoredEvent, 'event_id' | 'event_name' | 'user_id' | 'start_time'>,
): string {
  const code = newCode()
  const to = db.get<{ email: string }>('SELECT email FROM user WHERE user_id = ?', user_id)?.email
  if (to) {
    const day = wallClockText(start_time, 'MMMM D')
    const text = `Give this code to those who perform at "${event_name}" on ${day}, so that they can confirm it on its page: ${code}`
    outbox.mail({ to, subject: `Your performer code for ${event_name}`, text, code })
  }
  return hashOfCode(event_id, code)
}
