import { createHash, randomBytes } from 'node:crypto'
import type { Caller } from '../../api/endpoints'
import type { Database } from '../../storage/database'
import { timestamp } from '../../storage/database'

/** What a login is known by in the database. */
export const hashOf = (token: string) => createHash('sha256').update(token).digest('base64url')

/** A device has changed hands: it brings the pushes of those who used it before no more. */
export function takeOverDevice(db: Database, device_token = '') {
  if (device_token) db.run("UPDATE session SET device_token = '' WHERE device_token = ?", device_token)
}

/** Signs a person in on one more device; the answer is the access token. */
export function startSession(db: Database, user_id: string, device_token = '') {
  takeOverDevice(db, device_token)
  const access_token = randomBytes(32).toString('base64url')
  db.insert('session', { token_hash: hashOf(access_token), user_id, device_token, created_at: timestamp() })
  return access_token
}

/** Pushes for this login go to the device with that token from now on. */
export function setDeviceToken(db: Database, access_token: string, device_token = '') {
  takeOverDevice(db, device_token)
  db.run('UPDATE session SET device_token = ? WHERE token_hash = ?', device_token, hashOf(access_token))
}

export function callerOf(db: Database, access_token: string): Caller | undefined {
  const user = db.get<Omit<Caller, 'access_token'>>(
    'SELECT user_id, email, first_name FROM session JOIN user USING (user_id) WHERE token_hash = ?',
    hashOf(access_token),
  )
  return user && { ...user, access_token }
}

/** Signs a person out everywhere, or everywhere else. */
export function endSessions(db: Database, user_id: string, kept = '') {
  db.run('DELETE FROM session WHERE user_id = ? AND token_hash != ?', user_id, hashOf(kept))
}
