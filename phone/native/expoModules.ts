import { NativeRequest, NativeResponse } from './network'
import { phone } from './phone'

const permission = (name: string) => async () => {
  const granted = !phone.refused.has(name)
  return {
    status: granted ? 'granted' : 'denied',
    granted,
    canAskAgain: false,
    expires: 'never',
    accessPrivileges: 'all',
  }
}

const keyOf = (name: string) => `keychain:${name}`

/** The functions, classes and constants of each module. */
export const expoModules: Record<string, Record<string, unknown>> = {
  ExponentConstants: {
    manifest: { name: 'Vicinora', slug: 'vicinora' },
    executionEnvironment: 'standalone',
    appOwnership: null,
  },
  ExpoApplication: {
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
    androidId: 'phone-1',
    getIosIdForVendorAsync: async () => 'phone-1',
  },
  ExpoFetchModule: { NativeRequest, NativeResponse },
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => localStorage.getItem(keyOf(key)),
    setValueWithKeyAsync: async (value: string, key: string) => localStorage.setItem(keyOf(key), value),
    deleteValueWithKeyAsync: async (key: string) => localStorage.removeItem(keyOf(key)),
  },
  ExpoSplashScreen: {
    preventAutoHideAsync: async () => true,
    hide() {},
    hideAsync: async () => true,
    setOptions() {},
    internalPreventAutoHideAsync: async () => true,
    internalMaybeHideAsync: async () => true,
  },
  ExpoAsset: { downloadAsync: async (url: string) => url },
  ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {} },
  ExpoImage: { Image: class {}, prefetch: async () => true },
  NotificationsServerRegistrationModule: {
    getRegistrationInfoAsync: async () => null,
    setRegistrationInfoAsync: async () => null,
  },
  ExpoNotificationsHandlerModule: { handleNotificationAsync: async () => {} },
  ExpoNotificationPresenter: { dismissNotificationAsync: async () => {} },
  ExpoNotificationChannelManager: { setNotificationChannelAsync: async () => null },
  ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'token of this phone' },
  ExpoBadgeModule: { setBadgeCountAsync: async () => true },
  ExpoNotificationsEmitter: { getLastNotificationResponse: () => null, clearLastNotificationResponse() {} },
  ExpoNotificationPermissionsModule: {
    requestPermissionsAsync: permission('notifications'),
    getPermissionsAsync: permission('notifications'),
  },
}
