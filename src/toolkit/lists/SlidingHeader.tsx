import { Animated, StyleSheet, type ViewProps } from 'react-native'
import { colors } from '../theme/tokens'
import { ClockCover } from '../ui/layout/ClockCover'
import type { useSlidingHeader } from './useSlidingHeader'

interface Props extends ViewProps {
  /** From `useSlidingHeader`. */
  header: ReturnType<typeof useSlidingHeader>
}

/** A header that slides away, out of the phone's clock. Draw it before its list, so that the keyboard comes to it first. */
export const SlidingHeader = ({ header, style, ...view }: Props) => (
  <>
    <Animated.View {...header.props} {...view} style={[header.style, styles.header, style]} />
    <ClockCover />
  </>
)

const styles = StyleSheet.create({ header: { zIndex: 1, backgroundColor: colors.surface } })
