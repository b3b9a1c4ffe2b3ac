import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto'
import { refuse } from '../../api/answers'
import type { Context } from '../../api/endpoints'
import { takingTurns } from '../../api/takingTurns'
import { minute } from '../../time'
import { countTry, mayTry } from './tries'

/** How much work one guess costs: memory and time grow with it. */
const cost = { full: 2 ** 17, cheap: 2 ** 8 }

const effort = (N: number) => ({ N, r: 8, p: 1, maxmem: 256 * N * 8 })

/**
 * Each hash takes 128 MB, and one of the four threads that also read and write all files. The places are for people who
 * share an address: a school, say, which is through in half a minute.
 */
const inTurn = takingTurns({ atOnce: 2, places: 250 })

const derive = (sender: string, password: string, salt: string, N: number) =>
  inTurn(
    sender,
    () =>
      new Promise<Buffer>((resolve, reject) =>
        scrypt(password.normalize(), salt, 32, effort(N), (error, key) => (error ? reject(error) : resolve(key))),
      ),
  )

export async function hashPassword(sender: string, password: string, cheap: boolean) {
  const salt = randomBytes(16).toString('base64url')
  const N = cheap ? cost.cheap : cost.full
  return `${N}:${salt}:${(await derive(sender, password, salt, N)).toString('base64url')}`
}

/** For seeds, which can't wait and run before anybody is served. */
export function hashPasswordNow(password: string, cheap: boolean) {
  const salt = randomBytes(16).toString('base64url')
  const N = cheap ? cost.cheap : cost.full
  return `${N}:${salt}:${scryptSync(password.normalize(), salt, 32, effort(N)).toString('base64url')}`
}

/** Opened by no password. An address without an account takes as long to be refused as any other. */
const noPassword = (cheap: boolean) => `${cheap ? cost.cheap : cost.full}:none:${'A'.repeat(43)}`

async function isPassword(sender: string, typed: string | string[], hash: string) {
  const [N = '', salt = '', key = ''] = hash.split(':')
  for (const password of [typed].flat()) {
    if (timingSafeEqual(await derive(sender, password, salt, Number(N)), Buffer.from(key, 'base64url'))) return true
  }
  return false
}

const wrongPasswords = { each: 10, within: 15 * minute, allPerDay: 1000 }

interface Attempt {
  email: string
  /** Of several, one has to be right. */
  password: string | string[]
  /** Of the account with this address, if there is one and it has a password. */
  hash?: string | null
}

/**
 * Refuses a password that doesn't open the account, in the given words. Whoever keeps guessing has to wait. Guesses that
 * come all at once gain nothing: the count is read again after the slow comparison, before its result is told.
 */
export function checkPassword(context: Context, { email, password, hash }: Attempt, whenWrong: string) {
  const { sender, cheapPasswords, waitFor } = context
  if (!mayTry(context, 'password', email, wrongPasswords)) {
    throw refuse('Too many wrong passwords. Please try again later.')
  }
  if (waitFor(isPassword, sender, password, hash ?? noPassword(cheapPasswords))) return
  throw refuse(whenWrong, { remember: () => countTry(context, 'password', email) })
}
