import type { ExpoConfig } from 'expo/config'
import { appleMerchantId } from './src/platform/payments/appleMerchantId.mjs'

const webSite = process.env.EXPO_PUBLIC_WEB_SITE ?? 'vicinora.example'

/** The iOS client id of Google sign-in, turned around: "com.googleusercontent.apps.…". */
const googleScheme = process.env.GOOGLE_IOS_URL_SCHEME

/** The paths of the files that the Firebase console gives out. An app built without its file gets no push messages. */
const firebaseFiles = { android: process.env.FIREBASE_ANDROID_FILE, ios: process.env.EXPO_PUBLIC_FIREBASE_IOS_FILE }

const fontFolder = './node_modules/@expo-google-fonts/open-sans'
const fonts = {
  regular: `${fontFolder}/400Regular/OpenSans_400Regular.ttf`,
  semiBold: `${fontFolder}/600SemiBold/OpenSans_600SemiBold.ttf`,
  bold: `${fontFolder}/700Bold/OpenSans_700Bold.ttf`,
}
/** Android and browsers slant an upright face by themselves; iOS doesn't. */
const italics = ['400Regular_Italic', '700Bold_Italic'].map((face) => `${fontFolder}/${face}/OpenSans_${face}.ttf`)

const config: ExpoConfig = {
  name: 'Vicinora',
  slug: 'vicinora',
  version: '1.0.0',
  scheme: 'appvicinora',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './src/assets/app/icon.png',
  ios: {
    bundleIdentifier: 'com.vicinora.app',
    usesAppleSignIn: true,
    googleServicesFile: firebaseFiles.ios,
    associatedDomains: [`applinks:${webSite}`, `applinks:www.${webSite}`],
    infoPlist: { ITSAppUsesNonExemptEncryption: false },
  },
  android: {
    package: 'com.vicinora.app',
    googleServicesFile: firebaseFiles.android,
    adaptiveIcon: { foregroundImage: './src/assets/app/adaptive-icon.png', backgroundColor: '#006AF7' },
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        data: [webSite, `www.${webSite}`].map((host) => ({ scheme: 'https', host })),
        category: ['BROWSABLE', 'DEFAULT'],
      },
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/app/favicon.png' },
  plugins: [
    'expo-asset',
    'expo-image',
    'expo-localization',
    'expo-sharing',
    'expo-status-bar',
    'expo-system-ui',
    'expo-video',
    'expo-web-browser',
    'expo-apple-authentication',
    '@react-native-community/datetimepicker',
    // The same three family names on every platform; public/index.html declares them for the browser.
    [
      'expo-font',
      {
        ios: { fonts: [...Object.values(fonts), ...italics] },
        android: {
          fonts: [
            { fontFamily: 'OpenSans-Regular', fontDefinitions: [{ path: fonts.regular, weight: 400 }] },
            { fontFamily: 'OpenSans-SemiBold', fontDefinitions: [{ path: fonts.semiBold, weight: 600 }] },
            { fontFamily: 'OpenSans-Bold', fontDefinitions: [{ path: fonts.bold, weight: 700 }] },
          ],
        },
      },
    ],
    ['expo-splash-screen', { image: './src/assets/app/splash.png', imageWidth: 200, backgroundColor: '#FFFFFF' }],
    ['expo-notifications', { icon: './src/assets/app/notification-icon.png', color: '#006AF7' }],
    ['expo-secure-store', { faceIDPermission: false }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Vicinora shows what is for sale and what happens around the place where you are.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
      },
    ],
    ['expo-media-library', { savePhotosPermission: 'Keep QR codes in your photos.', granularPermissions: ['photo'] }],
    [
      'expo-image-picker',
      {
        photosPermission: 'Choose photos and videos for your listings, posts and messages.',
        // The scanner and the identity check use the camera too, and iOS has one text for all.
        cameraPermission:
          'Take photos and videos for your listings, posts and messages, show who you are, and scan QR codes.',
        microphonePermission: 'Record sound with the videos that you take.',
      },
    ],
    ['expo-camera', { recordAudioAndroid: false }],
    ['@stripe/stripe-react-native', { enableGooglePay: false, merchantIdentifier: appleMerchantId }],
    ...(firebaseFiles.ios
      ? ([
          ['@react-native-firebase/app', { ios: { disableSPM: true } }],
          [
            'expo-build-properties',
            { ios: { useFrameworks: 'static', forceStaticLinking: ['RNFBApp', 'RNFBMessaging'] } },
          ],
        ] satisfies ExpoConfig['plugins'])
      : []),
    ...(googleScheme
      ? ([
          ['@react-native-google-signin/google-signin', { iosUrlScheme: googleScheme }],
        ] satisfies ExpoConfig['plugins'])
      : []),
  ],
  experiments: { reactCompiler: true },
}

export default config
