import { NativeRequest, NativeResponse } from './network'
import { deviceId } from './phone'
import { copy } from './services/dialogs'
import * as gallery from './services/gallery'
import * as place from './services/place'
import * as pushes from './services/pushes'
import * as signIn from './services/signIn'
import * as storage from './services/storage'
import { VideoPlayer } from './views/video'

/** The functions, classes and constants of each module. */
export const expoModules: Record<string, Record<string, unknown>> = {
  ...gallery.expoModules,
  ...place.expoModules,
  ...pushes.expoModules,
  ...signIn.expoModules,
  ...storage.expoModules,
  ExponentConstants: {
    manifest: { name: 'Vicinora', slug: 'vicinora' },
    executionEnvironment: 'standalone',
    appOwnership: null,
  },
  ExpoApplication: {
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
    androidId: deviceId,
    getIosIdForVendorAsync: async () => deviceId,
  },
  ExpoVideo: { VideoPlayer },
  ExpoFetchModule: { NativeRequest, NativeResponse },
  ExpoClipboard: { setStringAsync: (text: string) => copy(text).then(() => true) },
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
  // The stores show their question rarely, and don't say so.
  ExpoStoreReview: { isAvailableAsync: async () => true, requestReview: async () => {} },
}
