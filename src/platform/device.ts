import * as Application from 'expo-application'
import { Platform } from 'react-native'

export const appVersion = Application.nativeApplicationVersion ?? ''
export const buildNumber = Application.nativeBuildVersion ?? ''
export const deviceType = Platform.OS

/** Names this installation to the server, also before anyone logs in. */
export const getDeviceId = async () =>
  (Platform.OS === 'android' ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? ''
