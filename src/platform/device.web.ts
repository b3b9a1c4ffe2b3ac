import { version } from '../../package.json'

export const appVersion = version
export const buildNumber = 'web'
export const deviceType = 'web'

const key = 'deviceId'

/** Names this browser to the server, also before anyone logs in. */
export async function getDeviceId(): Promise<string> {
  const known = globalThis.localStorage?.getItem(key)
  if (known) return known
  const made = crypto.randomUUID()
  globalThis.localStorage?.setItem(key, made)
  return made
}
