import { StyleSheet } from 'react-native'
import { Text } from './Text'

/** Names a screen for screen readers, where the screen shows no title. */
export const UnseenHeading = ({ title }: { title: string }) => (
  <Text variant="header" accessibilityRole="header" style={styles.unseen}>
    {title}
  </Text>
)

// Screen readers skip what has no size or no opacity at all.
const styles = StyleSheet.create({ unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden' } })
