import { addPushTokenListener, getDevicePushTokenAsync } from 'expo-notifications'

/** The token by which Firebase Cloud Messaging knows this phone. On Android it is the phone's own. */
export const pushToken = {
  /** Rejects in an app that was built without the Firebase file. */
  get: async (): Promise<string | null> => String((await getDevicePushTokenAsync()).data) || null,

  onChange(listener: (token: string) => void): () => void {
    const subscription = addPushTokenListener(({ data }) => listener(String(data)))
    return () => subscription.remove()
  },
}
