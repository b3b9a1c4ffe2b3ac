/*
 * Downloads a provider's public keys and keeps them in memory for an hour, separately for each
 * address.
 */
import type { JsonWebKey } from 'node:crypto'
import { hour } from '../time'

/** Finds the current public keys of a sign-in provider. */
export type IdentityKeys = (keysAddress: string) => Promise<JsonWebKey[]>

const keyLife = hour
const keyCache = new Map<string, { keys: JsonWebKey[]; until: number }>()

export const fetchIdentityKeys: IdentityKeys = async (keysAddress) => {
  const cached = keyCache.get(keysAddress)
  if (cached && cached.until > Date.now()) return cached.keys
  // A timeout or a failed answer throws before anything is cached, so the next call asks again
  // instead of meeting the failure for an hour.
  const response = await fetch(keysAddress, { signal: AbortSignal.timeout(10_000) })
  if (!response.ok) throw new Error(`${keysAddress} answered ${response.status}`)
  const { keys } = (await response.json()) as { keys: JsonWebKey[] }
  keyCache.set(keysAddress, { keys, until: Date.now() + keyLife })
  return keys
}
