/*
 * Hashes passwords with scrypt and checks them. The stored text holds cost, salt and key, so
 * isPassword can repeat the derivation even after the costs here change.
 */
import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto'

/** How much work one guess costs: memory and time grow with it. */
const cost = { full: 2 ** 17, cheap: 2 ** 8 }

/**
 * The full cost needs 128 MiB, more than Node allows by default; maxmem permits twice the need at
 * either cost.
 */
const derive = (password: string, salt: string, N: number) =>
  new Promise<Buffer>((resolve, reject) =>
    scrypt(password.normalize(), salt, 32, { N, r: 8, p: 1, maxmem: 256 * N * 8 }, (error, key) =>
      error ? reject(error) : resolve(key),
    ),
  )

export async function hashPassword(password: string, cheap = false) {
  const salt = randomBytes(16).toString('base64url')
  const N = cheap ? cost.cheap : cost.full
  return `${N}:${salt}:${(await derive(password, salt, N)).toString('base64url')}`
}

export async function isPassword(password: string, hash: string) {
  const [N = '', salt = '', key = ''] = hash.split(':')
  return timingSafeEqual(await derive(password, salt, Number(N)), Buffer.from(key, 'base64url'))
}
