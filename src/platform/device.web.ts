import { version } from '../../package.json'

export const appVersion = version
export const buildNumber = '1'
export const deviceType = 'web'

const key = 'deviceId'

/** Names this browser to the server, also before anyone logs in. */
export async function getDeviceId(): Promise<string> {
  const known = globalThis.localStorage?.getItem(key)
  if (known) return known
  // `randomUUID` is missing where a phone opens the app over plain http.
  const made = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('')
  globalThis.localStorage?.setItem(key, made)
  return made
}
