import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { Animated, PanResponder, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { hasOverlay } from '@/toolkit/back/backClaims'
import { useTapGuard } from '@/toolkit/taps/useTapGuard'
import { colors, radii, shadows } from '@/toolkit/theme/tokens'
import { useNativeDriver } from '@/toolkit/ui/motion/useNativeDriver'
import { useReducedMotion } from '@/toolkit/ui/motion/useReducedMotion'
import { liveRegion, useSpoken } from '@/toolkit/ui/text/useSpoken'

const secondsShown = 6
const hiddenOffset = -200
/** Dragging the card up this far closes it. */
const swipeDistance = -24

interface Props {
  /** What a screen reader says as it appears. */
  label: string
  onClosed: () => void
  /** Gets a function that closes the card. */
  children: (leave: () => void) => ReactNode
}

/** A card that slides in from the top. It closes after a few seconds in sight, or when swiped up. */
export function DropCard({ label, onClosed, children }: Props) {
  const { top } = useSafeAreaInsets()
  const still = useReducedMotion()
  const [phase, setPhase] = useState<'shown' | 'dragged' | 'leaving'>('shown')
  const [offset] = useState(() => new Animated.Value(hiddenOffset))
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dy }) => dy < -4,
      onPanResponderGrant: () => setPhase('dragged'),
      onPanResponderMove: (_, { dy }) => offset.setValue(Math.min(0, dy)),
      onPanResponderRelease: (_, { dy }) => setPhase(dy < swipeDistance ? 'leaving' : 'shown'),
      onPanResponderTerminate: () => setPhase('shown'),
    }),
  )

  useTapGuard(true)
  useSpoken(label)

  const closed = useEffectEvent(onClosed)
  useEffect(() => {
    if (phase === 'dragged') return
    const isLeaving = phase === 'leaving'
    let secondsLeft = secondsShown
    const timer = setInterval(() => {
      // Whatever lies over it keeps it from being read and pressed.
      if (!hasOverlay() && --secondsLeft === 0) setPhase('leaving')
    }, 1000)
    const duration = still ? 0 : 200
    const move = Animated.timing(offset, { toValue: isLeaving ? hiddenOffset : 0, duration, useNativeDriver })
    move.start(({ finished }) => {
      if (finished && isLeaving) closed()
    })
    return () => {
      clearInterval(timer)
      move.stop()
    }
  }, [phase, still, offset])

  return (
    <Animated.View
      {...panHandlers}
      role="alert"
      {...liveRegion}
      style={[styles.card, { top: top + 8, transform: [{ translateY: offset }] }]}
    >
      {/* Otherwise, releasing the mouse after a drag would press the content. */}
      <View pointerEvents={phase === 'dragged' ? 'none' : 'auto'}>{children(() => setPhase('leaving'))}</View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    left: 10,
    right: 10,
    borderRadius: radii.card,
    backgroundColor: colors.surface,
    ...shadows.dialog,
  },
})
