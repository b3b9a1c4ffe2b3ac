import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'

const tokenKey = 'access_token'

/** Android's safe fails now and then, and opens when it is asked again. One that stays shut costs the login, and no more. */
const readToken = (tries = 2): Promise<string | null> =>
  SecureStore.getItemAsync(tokenKey).catch(() => (tries > 1 ? readToken(tries - 1) : null))

/** What matters here of the saved slices. */
type Saved = { user?: { userData: { access_token: string } | null } }

/** Stores the persisted slices on the phone. The access token is kept separately, in the phone's secure storage. */
export const savedState = {
  async getItem(key: string) {
    const [text, access_token] = await Promise.all([AsyncStorage.getItem(key), readToken()])
    if (!text) return null
    const saved = JSON.parse(text) as Saved
    if (!saved.user?.userData) return saved
    const userData = access_token ? { ...saved.user.userData, access_token } : null
    return { ...saved, user: { ...saved.user, userData } }
  },
  async setItem(key: string, state: Saved) {
    const { user } = state
    const access_token = user?.userData?.access_token
    const withoutToken = user?.userData
      ? { ...state, user: { ...user, userData: { ...user.userData, access_token: '' } } }
      : state
    await Promise.all([
      access_token ? SecureStore.setItemAsync(tokenKey, access_token) : SecureStore.deleteItemAsync(tokenKey),
      AsyncStorage.setItem(key, JSON.stringify(withoutToken)),
    ])
  },
  removeItem: (key: string) => AsyncStorage.removeItem(key),

  /** Only browsers have several tabs. */
  onSavedElsewhere: (_listener: (state: object) => void) => {},
}
