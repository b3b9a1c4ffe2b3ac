import { appVersion, buildNumber } from '@/platform/device'
import { Text } from './Text'

/** The installed version and build. */
export const ApplicationVersion = () => (
  <Text variant="note" color="placeholder" align="center">
    {`V ${appVersion} (${buildNumber})`}
  </Text>
)
