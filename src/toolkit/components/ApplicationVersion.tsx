import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application'
import Constants from 'expo-constants'
import { Text } from './Text'

/** The installed version and build. A browser knows only the version. */
export const ApplicationVersion = () => (
  <Text variant="note" color="placeholder" align="center">
    {`V ${nativeApplicationVersion ?? Constants.expoConfig?.version ?? ''} (${nativeBuildVersion ?? 1})`}
  </Text>
)
