/**
 * Firebase's native library only trades Apple's push token. Android has Firebase's token without it, and its second
 * message service would take the pushes from `expo-notifications`. Without its file it is left out on iOS as well.
 */
const onIosOnly = { platforms: { android: null, ...(!process.env.EXPO_PUBLIC_FIREBASE_IOS_FILE && { ios: null }) } }

export default {
  dependencies: {
    '@react-native-firebase/app': onIosOnly,
    '@react-native-firebase/messaging': onIosOnly,
    // It turns QuickTime films into MP4, which Android records anyway.
    'react-native-video-trim': { platforms: { android: null } },
  },
}
