import { version } from '../../package.json'

export const appVersion = version
export const buildNumber = '1'
export const deviceType = 'web'

const key = 'deviceId'

/** Identifies this browser to the server, even when nobody is logged in. */
export async function getDeviceId(): Promise<string> {
  const saved = globalThis.localStorage?.getItem(key)
  if (saved) return saved
  // `randomUUID` is only available over https.
  const created = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('')
  globalThis.localStorage?.setItem(key, created)
  return created
}
