import AsyncStorage from '@react-native-async-storage/async-storage'

/** For the little that has to outlive both the app and the login. All else that is kept belongs in a saved slice. */
export const deviceStorage = {
  read: (key: string) => AsyncStorage.getItem(key),
  write: (key: string, text: string) => AsyncStorage.setItem(key, text),
}
