import { Linking } from 'react-native'

/** Opens the app's page in the phone's settings. Browsers have no way to open theirs. */
export const openSettings = () => void Linking.openSettings().catch(() => undefined)
