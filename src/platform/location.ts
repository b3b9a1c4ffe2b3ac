import * as Location from 'expo-location'
import { Platform } from 'react-native'

export interface Coordinates {
  latitude: number
  longitude: number
}

export type LocationVerdict = 'granted' | 'blocked'

const timeout = Platform.OS === 'ios' ? 5000 : 20_000

const accuracies = { exact: Location.Accuracy.High, rough: Location.Accuracy.Low }

/** Rejects if no position is found in time. The phone itself would wait forever. */
function withTimeout<Result>(answer: Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('Location request timed out')), timeout)
    answer.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}

/** The phone's location service. */
export const location = {
  isAllowed: async (): Promise<boolean> => (await Location.getForegroundPermissionsAsync()).granted,

  /** Asks for permission. On Android, also asks to turn the service on and rejects if the user declines. */
  async request(): Promise<LocationVerdict> {
    const { granted } = await Location.requestForegroundPermissionsAsync()
    if (!granted) return 'blocked'
    if (Platform.OS === 'android' && !(await Location.hasServicesEnabledAsync())) {
      await Location.enableNetworkProviderAsync()
    }
    return 'granted'
  },

  async find(accuracy: keyof typeof accuracies): Promise<Coordinates> {
    const { coords } = await withTimeout(Location.getCurrentPositionAsync({ accuracy: accuracies[accuracy] }))
    return { latitude: coords.latitude, longitude: coords.longitude }
  },
}
