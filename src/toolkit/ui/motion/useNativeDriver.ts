import { Platform } from 'react-native'

/** For `Animated`: browsers have no native driver. */
export const useNativeDriver = Platform.OS !== 'web'
