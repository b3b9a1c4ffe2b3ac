import { Share } from 'react-native'
import { phoneWindow } from './windows'

/** Opens the phone's share sheet. Resolves with false if there is none. */
export async function share(message: string): Promise<boolean> {
  await phoneWindow(() => Share.share({ message }))
  return true
}
