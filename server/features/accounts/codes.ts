import { createHash, randomInt, timingSafeEqual } from 'node:crypto'
import { refuse } from '../../api/answers'
import type { Mail, Outbox } from '../../push/outbox'
import type { Database } from '../../storage/database'
import { timestamp } from '../../storage/database'
import { ago, hour, minute } from '../../time'

const lifetime = 10 * minute
const codesPerHour = 10
const triesPerCode = 5
/** Four digits are soon guessed by whoever may ask for a new code after every few tries. */
const triesPerDay = 20

const hashOf = (purpose: string, code: string) => createHash('sha256').update(`${purpose}:${code}`).digest('hex')

/** Mails a new code. The purpose ("register", "reset"…) keeps a code for one thing from opening another. */
export function sendCode(db: Database, outbox: Outbox, purpose: string, mail: Omit<Mail, 'code'>) {
  db.run('DELETE FROM one_time_code WHERE sent_at < ?', ago(24 * hour))
  const recent = db.get<{ count: number }>(
    'SELECT count(*) AS count FROM one_time_code WHERE email = ? AND purpose = ? AND sent_at > ?',
    mail.to,
    purpose,
    ago(hour),
  )
  if (recent && recent.count >= codesPerHour) throw refuse('Too many codes were asked for. Please try again later.')

  const code = String(randomInt(10_000)).padStart(4, '0')
  db.insert('one_time_code', { purpose, email: mail.to, code_hash: hashOf(purpose, code), sent_at: timestamp() })
  outbox.mail({ ...mail, text: `${mail.text}\n\nYour code is ${code}. It is valid for 10 minutes.`, code })
}

/** Uses up the right code; refuses any other. */
export function takeCode(db: Database, purpose: string, email: string, code: string) {
  const row = db.get<{ id: number; code_hash: string; tries: number; allTries: number; sent_at: string }>(
    `SELECT id, code_hash, tries, sum(tries) OVER () AS allTries, sent_at
     FROM one_time_code WHERE email = ? AND purpose = ? ORDER BY id DESC LIMIT 1`,
    email,
    purpose,
  )
  const invalid = 'Invalid OTP. Please try again.'
  if (!row) throw refuse(invalid)
  if (row.allTries >= triesPerDay) throw refuse('Too many wrong codes. Please try again tomorrow.')
  if (row.sent_at < ago(lifetime)) throw refuse('This OTP has expired. Please ask for a new one.')
  if (row.tries >= triesPerCode) throw refuse('Too many wrong codes. Please ask for a new one.')
  if (!timingSafeEqual(Buffer.from(row.code_hash), Buffer.from(hashOf(purpose, code)))) {
    throw refuse(invalid, { remember: () => db.run('UPDATE one_time_code SET tries = tries + 1 WHERE id = ?', row.id) })
  }
  db.run('DELETE FROM one_time_code WHERE email = ? AND purpose = ?', email, purpose)
}
