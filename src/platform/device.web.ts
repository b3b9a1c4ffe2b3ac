import { version } from '../../package.json'
import { pageStorage } from './pageStorage'

export const appVersion = version
export const buildNumber = '1'
export const deviceType = 'web'

const key = 'deviceId'

/** `randomUUID` is only available over https. */
const newId = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join('')

let id = ''

/** Identifies this browser to the server, even when nobody is logged in. */
export async function getDeviceId(): Promise<string> {
  id ||= pageStorage?.getItem(key) ?? ''
  if (!id) {
    id = newId()
    try {
      pageStorage?.setItem(key, id)
    } catch {
      // It is full. The id then lasts as long as the page.
    }
  }
  return id
}
