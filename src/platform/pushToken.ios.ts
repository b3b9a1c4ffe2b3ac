import { getDevicePushTokenAsync } from 'expo-notifications'
import type { pushToken as androidToken } from './pushToken'

let library: Promise<typeof import('@react-native-firebase/messaging')> | undefined

/** An app that was built without the Firebase file lacks the library's native side, and would crash on loading it. */
async function loadFirebase() {
  if (!process.env.EXPO_PUBLIC_FIREBASE_IOS_FILE) return null
  const { getMessaging, getToken, onTokenRefresh } = await (library ??= import('@react-native-firebase/messaging'))
  return { messaging: getMessaging(), getToken, onTokenRefresh }
}

/** The server sends through Firebase, which refuses Apple's own token: the library trades it for one of Firebase's. */
export const pushToken: typeof androidToken = {
  async get() {
    const firebase = await loadFirebase()
    if (!firebase) return null
    // Firebase gives no token before Apple has.
    await getDevicePushTokenAsync()
    return firebase.getToken(firebase.messaging)
  },

  onChange(listener) {
    const subscribed = loadFirebase().then((firebase) => firebase?.onTokenRefresh(firebase.messaging, listener))
    return () => void subscribed.then((unsubscribe) => unsubscribe?.())
  },
}
