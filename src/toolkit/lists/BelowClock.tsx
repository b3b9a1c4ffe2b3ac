import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Column, type BoxProps } from '../ui/layout/Box'

/** Fills a screen with lists and the `SlidingHeader` over them, and keeps what moves there out of the phone's clock. */
export const BelowClock = (props: BoxProps) => (
  <Column fill ground="surface" style={{ paddingTop: useSafeAreaInsets().top }}>
    <Column fill ground="surface" {...props} style={styles.rest} />
  </Column>
)

const styles = StyleSheet.create({ rest: { overflow: 'hidden' } })
