import { Animated, StyleSheet, type ViewProps } from 'react-native'
import { colors } from '../theme/tokens'
import type { useSlidingHeader } from './useSlidingHeader'

interface Props extends Omit<ViewProps, 'onLayout'> {
  /** From `useSlidingHeader`. */
  header: ReturnType<typeof useSlidingHeader>
}

/** Comes first in a `BelowClock`, for the keyboard and screen readers, and is still drawn over the lists that follow. */
export const SlidingHeader = ({ header, style, ...view }: Props) => (
  <Animated.View {...view} {...header.props} style={[styles.header, header.style, style]} />
)

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, backgroundColor: colors.surface },
})
