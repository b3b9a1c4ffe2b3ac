import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto'
import { refuse } from '../../api/endpoints'
import type { Database } from '../../storage/database'
import { timestamp } from '../../storage/database'

/** How much work one guess costs: memory and time grow with it. */
const cost = { full: 2 ** 17, cheap: 2 ** 8 }

const effort = (N: number) => ({ N, r: 8, p: 1, maxmem: 256 * N * 8 })

const derive = (password: string, salt: string, N: number) =>
  new Promise<Buffer>((resolve, reject) =>
    scrypt(password.normalize(), salt, 32, effort(N), (error, key) => (error ? reject(error) : resolve(key))),
  )

export async function hashPassword(password: string, cheap = false) {
  const salt = randomBytes(16).toString('base64url')
  const N = cheap ? cost.cheap : cost.full
  return `${N}:${salt}:${(await derive(password, salt, N)).toString('base64url')}`
}

/** For seeds, which can't wait and run before anybody is served. */
export function hashPasswordNow(password: string, cheap: boolean) {
  const salt = randomBytes(16).toString('base64url')
  const N = cheap ? cost.cheap : cost.full
  return `${N}:${salt}:${scryptSync(password.normalize(), salt, 32, effort(N)).toString('base64url')}`
}

/** Opened by no password. An address without an account takes as long to be refused as any other. */
const noPassword = `${cost.full}:none:${'A'.repeat(43)}`

async function isPassword(password: string, hash: string) {
  const [N = '', salt = '', key = ''] = hash.split(':')
  return timingSafeEqual(await derive(password, salt, Number(N)), Buffer.from(key, 'base64url'))
}

const guesses = { count: 10, minutes: 15 }

/** Whether the password opens the account of this address. Whoever keeps guessing has to wait. */
export async function opensAccount(db: Database, email: string, password = '', hash?: string | null) {
  db.run('DELETE FROM password_try WHERE tried_at < ?', timestamp(Date.now() - guesses.minutes * 60_000))
  const tries = db.all('SELECT 1 FROM password_try WHERE email = ?', email).length
  if (tries >= guesses.count) throw refuse('Too many wrong passwords. Please try again later.')
  // Counted before the slow comparison: guesses that come all at once count too.
  db.insert('password_try', { email, tried_at: timestamp() })
  const isRight = await isPassword(password, hash ?? noPassword)
  if (isRight) forgetTries(db, email)
  return isRight
}

export const forgetTries = (db: Database, email: string) => db.run('DELETE FROM password_try WHERE email = ?', email)
