import * as Application from 'expo-application'
import { Platform } from 'react-native'

export const appVersion = Application.nativeApplicationVersion ?? ''
export const buildNumber = Application.nativeBuildVersion ?? ''
export const deviceType = Platform.OS

/** Identifies this installation to the server, even when nobody is logged in. */
export const getDeviceId = async () =>
  (Platform.OS === 'android' ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? ''
