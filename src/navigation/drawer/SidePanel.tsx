import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { Animated, Easing, Platform, Pressable, StyleSheet, useWindowDimensions } from 'react-native'
import { useNativeDriver } from '@/toolkit/components/useNativeDriver'
import { useReducedMotion } from '@/toolkit/components/useReducedMotion'
import { colors } from '@/toolkit/theme'

interface Props {
  visible: boolean
  onClose: () => void
  children: ReactNode
}

/** A panel that slides in from the right and covers half the screen. */
export function SidePanel({ visible, onClose, children }: Props) {
  const width = useWindowDimensions().width / 2
  const still = useReducedMotion()
  const [progress] = useState(() => new Animated.Value(0))
  const [shown, setShown] = useState(visible)
  if (visible && !shown) setShown(true)

  useEffect(() => {
    Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: still ? 0 : 220,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    }).start(({ finished }) => finished && !visible && setShown(false))
  }, [visible, still, progress])

  const close = useEffectEvent(onClose)
  useEffect(() => {
    if (!visible || Platform.OS !== 'web') return
    const onKey = ({ key }: KeyboardEvent) => key === 'Escape' && close()
    document.addEventListener('keydown', onKey)
    return () => document.removeEventListener('keydown', onKey)
  }, [visible])

  if (!shown) return null
  const slide = progress.interpolate({ inputRange: [0, 1], outputRange: [width, 0] })
  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: progress }]}>
        <Pressable accessibilityLabel="Close menu" style={styles.fill} onPress={onClose} />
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
