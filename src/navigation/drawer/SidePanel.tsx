import { useEffect, useEffectEvent, type ReactNode } from 'react'
import { Animated, Platform, Pressable, StyleSheet, useWindowDimensions } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { useOpening } from '@/toolkit/ui/motion/useOpening'

interface Props {
  visible: boolean
  onClose: () => void
  children: ReactNode
}

/** A panel that slides in from the right and covers half the screen. */
export function SidePanel({ visible, onClose, children }: Props) {
  const width = useWindowDimensions().width / 2
  const { isOpen, progress } = useOpening(visible)

  const close = useEffectEvent(onClose)
  useEffect(() => {
    if (!visible || Platform.OS !== 'web') return
    const onKey = ({ key }: KeyboardEvent) => key === 'Escape' && close()
    document.addEventListener('keydown', onKey)
    return () => document.removeEventListener('keydown', onKey)
  }, [visible])

  if (!isOpen) return null
  const slide = progress.interpolate({ inputRange: [0, 1], outputRange: [width, 0] })
  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: progress }]}>
        <Pressable role="button" accessibilityLabel="Close menu" style={styles.fill} onPress={onClose} />
      </Animated.View>
      <Animated.View accessibilityViewIsModal style={[styles.panel, { width, transform: [{ translateX: slide }] }]}>
        {children}
      </Animated.View>
    </>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  backdrop: { backgroundColor: colors.backdrop },
  panel: { position: 'absolute', top: 0, bottom: 0, right: 0, backgroundColor: colors.surface },
})
