import * as Location from 'expo-location'
import { Platform } from 'react-native'

export interface Coordinates {
  latitude: number
  longitude: number
}

export type LocationVerdict = 'granted' | 'blocked'

const patience = Platform.OS === 'ios' ? 5000 : 20_000

const accuracies = { exact: Location.Accuracy.High, rough: Location.Accuracy.Low }

/** The phone answers only once it knows its position, which can be never. */
function inTime<Result>(answer: Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('Location request timed out')), patience)
    answer.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}

/** The phone's location service. */
export const location = {
  isAllowed: async (): Promise<boolean> => (await Location.getForegroundPermissionsAsync()).granted,

  /** Asks for the permission, on Android also to switch the service on; rejects when that is declined. */
  async request(): Promise<LocationVerdict> {
    const { granted } = await Location.requestForegroundPermissionsAsync()
    if (!granted) return 'blocked'
    if (Platform.OS === 'android' && !(await Location.hasServicesEnabledAsync())) {
      await Location.enableNetworkProviderAsync()
    }
    return 'granted'
  },

  async find(accuracy: keyof typeof accuracies): Promise<Coordinates> {
    const { coords } = await inTime(Location.getCurrentPositionAsync({ accuracy: accuracies[accuracy] }))
    return { latitude: coords.latitude, longitude: coords.longitude }
  },
}
