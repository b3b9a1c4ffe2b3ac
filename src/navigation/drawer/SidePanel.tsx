import { useEffect, useState, type ReactNode } from 'react'
import { Animated, Easing, Platform, Pressable, StyleSheet, useWindowDimensions } from 'react-native'
import { colors } from '@/toolkit/theme'

interface Props {
  open: boolean
  onClose: () => void
  children: ReactNode
}

/** Slides in from the right, over half the screen. */
export function SidePanel({ open, onClose, children }: Props) {
  const width = useWindowDimensions().width / 2
  const [progress] = useState(() => new Animated.Value(0))
  const [shown, setShown] = useState(open)
  if (open && !shown) setShown(true)

  useEffect(() => {
    Animated.timing(progress, {
      toValue: open ? 1 : 0,
      duration: 220,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    }).start(({ finished }) => finished && !open && setShown(false))
  }, [open, progress])

  useEffect(() => {
    if (!open || Platform.OS !== 'web') return
    const onKey = ({ key }: KeyboardEvent) => key === 'Escape' && onClose()
    document.addEventListener('keydown', onKey)
    return () => document.removeEventListener('keydown', onKey)
  })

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
