import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'

const tokenKey = 'access_token'

/** Phones fail to read now and then, and can do it when they are asked again. What is taken for missing would be gone. */
const read = (ask: () => Promise<string | null>) => ask().catch(ask)

/** What matters here of the saved slices. */
type Saved = { user?: { userData: { access_token: string } | null } }

/** Stores the persisted slices on the phone. The access token is kept separately, in the phone's secure storage. */
export const savedState = {
  async getItem(key: string) {
    const [text, access_token] = await Promise.all([
      read(() => AsyncStorage.getItem(key)),
      read(() => SecureStore.getItemAsync(tokenKey)).catch(() => null),
    ])
    if (!text) return null
    const saved = JSON.parse(text) as Saved
    const userData = saved.user?.userData
    if (!userData) return saved
    // A safe that stays shut, or that hasn't come along to a new phone, costs the login: all else waits for its person.
    const login = access_token ? { userData: { ...userData, access_token } } : { userData: null, paused: userData }
    return { ...saved, user: { ...saved.user, ...login } }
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
