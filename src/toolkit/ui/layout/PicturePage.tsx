import { createContext, useState } from 'react'
import { Animated, StyleSheet, type ScrollViewProps } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors } from '@/toolkit/theme/tokens'
import { useOpening } from '../motion/useOpening'
import { Column, type BoxProps } from './Box'

/** For what scrolls in a `PicturePage`, but not in a window over it. */
export const OnPageScroll = createContext<ScrollViewProps['onScroll']>(undefined)

/** A screen whose picture reaches into the phone's clock. Once it has been scrolled, nothing runs through the clock. */
export function PicturePage({ children, ...box }: BoxProps) {
  const { top } = useSafeAreaInsets()
  const [isScrolled, setScrolled] = useState(false)
  const { isOpen, progress } = useOpening(isScrolled)
  const onScroll: ScrollViewProps['onScroll'] = ({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 0)
  return (
    <Column fill ground="surface" {...box}>
      <OnPageScroll value={top ? onScroll : undefined}>{children}</OnPageScroll>
      {isOpen && <Animated.View style={[styles.clock, { height: top, opacity: progress }]} />}
    </Column>
  )
}

const styles = StyleSheet.create({
  clock: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, backgroundColor: colors.surface },
})
