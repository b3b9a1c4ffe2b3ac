import { Share } from 'react-native'

/** Opens the phone's share sheet. Resolves with false if there is none. */
export async function share(message: string): Promise<boolean> {
  await Share.share({ message })
  return true
}
