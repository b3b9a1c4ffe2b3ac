import { BackHandler } from 'react-native'

export interface BackTarget {
  /** False if there was nothing to go back from. */
  pressBack: () => boolean
  canGoBack: () => boolean
  /** The path that an address bar may show. */
  address: () => string
}

/** The system's own way back: here Android's key, in the browser its Back button and address bar. */
export const systemBack = {
  /** The path that the app was opened with. Null on phones, whose links the navigation library listens for. */
  startPath: null as string | null,

  /** Sends the system's Back to the app. Call `update` when the app's address or `canGoBack` may have changed. */
  connect({ pressBack }: BackTarget) {
    const key = BackHandler.addEventListener('hardwareBackPress', pressBack)
    return { update: () => {}, stop: () => key.remove() }
  },
}
