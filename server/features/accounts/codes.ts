import { createHash, randomInt, timingSafeEqual } from 'node:crypto'
import { refuse } from '../../api/answers'
import type { Context } from '../../api/endpoints'
import type { Mail } from '../../push/outbox'
import { timestamp } from '../../storage/database'
import { ago, day, hour, minute } from '../../time'
import { countTry, mayTry } from './tries'

const lifetime = 10 * minute
const codesAsked = { each: 10, within: hour, allPerDay: 250 }
/** Four digits are soon guessed, whether with many tries at one code or with a few at each. */
const wrongCodes = { each: 10, within: day, allPerDay: 50 }

export const invalidCode = 'Invalid OTP. Please try again.'

const hashOf = (purpose: string, code: string) => createHash('sha256').update(`${purpose}:${code}`).digest('hex')

/** A code that was used up is kept under this purpose, for `wasTaken`. */
const taken = (purpose: string) => `${purpose}, taken`

/** Mails a new code. The purpose ("register", "reset"…) keeps a code for one thing from opening another. */
export function sendCode(context: Context, purpose: string, mail: Omit<Mail, 'code'>) {
  const { db, outbox } = context
  const asking = `asking: ${purpose}`
  if (!mayTry(context, asking, mail.to, codesAsked)) {
    throw refuse('Too many codes were asked for. Please try again later.')
  }
  countTry(context, asking, mail.to)
  db.run('DELETE FROM one_time_code WHERE sent_at < ?', ago(day))

  const code = String(randomInt(10_000)).padStart(4, '0')
  db.insert('one_time_code', { purpose, email: mail.to, code_hash: hashOf(purpose, code), sent_at: timestamp() })
  outbox.mail({ ...mail, text: `${mail.text}\n\nYour code is ${code}. It is valid for 10 minutes.`, code })
}

/** Uses up the right code; refuses any other. */
export function takeCode(context: Context, purpose: string, email: string, code: string) {
  const { db } = context
  const row = db.get<{ code_hash: string; sent_at: string }>(
    'SELECT code_hash, sent_at FROM one_time_code WHERE email = ? AND purpose = ? ORDER BY id DESC LIMIT 1',
    email,
    purpose,
  )
  if (!row) throw refuse(invalidCode)
  if (!mayTry(context, purpose, email, wrongCodes)) throw refuse('Too many wrong codes. Please try again tomorrow.')
  if (row.sent_at < ago(lifetime)) throw refuse('This OTP has expired. Please ask for a new one.')
  if (!timingSafeEqual(Buffer.from(row.code_hash), Buffer.from(hashOf(purpose, code)))) {
    throw refuse(invalidCode, { remember: () => countTry(context, purpose, email) })
  }
  db.run('UPDATE one_time_code SET purpose = ? WHERE email = ? AND purpose = ?', taken(purpose), email, purpose)
}

/** Whether this code has been used up in its time: the answer was lost, say, and the person sends the same again. */
export const wasTaken = ({ db }: Context, purpose: string, email: string, code: string) =>
  !!db.get(
    'SELECT 1 FROM one_time_code WHERE email = ? AND purpose = ? AND code_hash = ? AND sent_at >= ?',
    email,
    taken(purpose),
    hashOf(purpose, code),
    ago(lifetime),
  )
