import type { ExpoConfig } from 'expo/config'
import { appleMerchantId } from './src/platform/payments/appleMerchantId.mjs'

const webSite = process.env.EXPO_PUBLIC_WEB_SITE ?? 'vicinora.example'

/** Google's window returns to the app by the client id, turned around: "com.googleusercontent.apps.…". */
const googleScheme = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID?.split('.').reverse().join('.')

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

/** What libraries bring along for things that this app doesn't do with them. */
const unneededPermissions = [
  // The phone's own windows choose photos and record videos.
  'READ_EXTERNAL_STORAGE',
  'READ_MEDIA_VISUAL_USER_SELECTED',
  'RECORD_AUDIO',
  // No notification is planned for later, and the system vibrates by itself.
  'RECEIVE_BOOT_COMPLETED',
  'VIBRATE',
  // Nothing stored asks for a fingerprint.
  'USE_BIOMETRIC',
  'USE_FINGERPRINT',
  'ACCESS_WIFI_STATE',
  'SYSTEM_ALERT_WINDOW',
].map((name) => `android.permission.${name}`)

/** What libraries ask an iPhone for, and the App Store's number of why: all of it is for the app's own files and settings. */
const privacyReasons = [
  ['DiskSpace', 'E174.1'],
  ['FileTimestamp', 'C617.1'],
  ['SystemBootTime', '35F9.1'],
  ['UserDefaults', 'CA92.1'],
]

/**
 * What the app opens of the web site. Android would also hand it the rest, such as the page that it sends people to for a
 * newer version of itself.
 */
const linkedPaths = [
  'app',
  'Home/eventShare',
  'Home/communityShare',
  'Home/sellerStoreShare',
  'user/resetpassword',
  'productDetail',
  'SellerProductsList',
  'eventdetails',
  'FeedDetailScreen',
  'DealsDetails',
  'JobDetailScreen',
  'CommunitiesView',
]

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
    privacyManifests: {
      NSPrivacyAccessedAPITypes: privacyReasons.map(([kind, ...reasons]) => ({
        NSPrivacyAccessedAPIType: `NSPrivacyAccessedAPICategory${kind}`,
        NSPrivacyAccessedAPITypeReasons: reasons,
      })),
    },
  },
  android: {
    package: 'com.vicinora.app',
    googleServicesFile: firebaseFiles.android,
    blockedPermissions: unneededPermissions,
    adaptiveIcon: { foregroundImage: './src/assets/app/adaptive-icon.png', backgroundColor: '#006AF7' },
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        data: ['https', 'http'].flatMap((scheme) =>
          [webSite, `www.${webSite}`].flatMap((host) =>
            linkedPaths.map((pathPrefix) => ({ scheme, host, pathPrefix: `/${pathPrefix}/` })),
          ),
        ),
        category: ['BROWSABLE', 'DEFAULT'],
      },
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/app/favicon.png' },
  plugins: [
    './native/withOldPermission.ts',
    './native/withActivityCode.ts',
    './native/withMeasuredLines.ts',
    './native/withFirebase.ts',
    'expo-asset',
    'expo-image',
    // Dark signs on the white headers; Android's are white by itself.
    ['expo-status-bar', { style: 'dark' }],
    'expo-system-ui',
    'expo-video',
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
    [
      'expo-notifications',
      // The channel is that of `src/platform/push.ts`. What arrives while the app is closed would come by another.
      { icon: './src/assets/app/notification-icon.png', color: '#006AF7', defaultChannel: 'default' },
    ],
    ['expo-secure-store', { faceIDPermission: false }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Vicinora shows what is for sale and what happens around the place where you are.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        locationFullAccuracyPermission: false,
        motionUsagePermission: false,
      },
    ],
    ['expo-media-library', { savePhotosPermission: 'Keep QR codes in your photos.', granularPermissions: [] }],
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
    [
      '@stripe/stripe-react-native',
      // As a Swift package, its iPhone part would ask for every library as a dynamic framework.
      { enableGooglePay: false, merchantIdentifier: appleMerchantId, disableSPM: true },
    ],
    [
      'expo-build-properties',
      {
        // R8 takes out what it holds for unused, and no release has been tried with it. Google Play asks for it from February 2027.
        // Stripe's library then needs `extraProguardRules: '-dontwarn com.stripe.android.pushProvisioning.**'`.
        android: { enableMinifyInReleaseBuilds: false },
        ios: {
          // The compiled ones bring SDWebImage without its privacy manifest, for which the App Store refuses an app.
          usePrecompiledModules: false,
          ...(firebaseFiles.ios && { useFrameworks: 'static', forceStaticLinking: ['RNFBApp', 'RNFBMessaging'] }),
        },
      },
    ],
    ...(googleScheme
      ? ([
          ['@react-native-google-signin/google-signin', { iosUrlScheme: googleScheme }],
        ] satisfies ExpoConfig['plugins'])
      : []),
  ],
  experiments: { reactCompiler: true },
}

export default config
