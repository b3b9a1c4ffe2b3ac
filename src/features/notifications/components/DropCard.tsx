import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { Animated, PanResponder, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useNativeDriver } from '@/toolkit/components/Overlay'
import { colors, radii, shadows } from '@/toolkit/theme'

const secondsShown = 6
const outOfSight = -200
const swipe = -24

interface Props {
  onClosed: () => void
  /** Gets what closes the card. */
  children: (leave: () => void) => ReactNode
}

/** A card that drops in from the top, and leaves by itself or when it is swiped up. */
export function DropCard({ onClosed, children }: Props) {
  const { top } = useSafeAreaInsets()
  const [phase, setPhase] = useState<'shown' | 'dragged' | 'leaving'>('shown')
  const [offset] = useState(() => new Animated.Value(outOfSight))
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dy }) => dy < -4,
      onPanResponderGrant: () => setPhase('dragged'),
      onPanResponderMove: (_, { dy }) => offset.setValue(Math.min(0, dy)),
      onPanResponderRelease: (_, { dy }) => setPhase(dy < swipe ? 'leaving' : 'shown'),
      onPanResponderTerminate: () => setPhase('shown'),
    }),
  )

  const closed = useEffectEvent(onClosed)
  useEffect(() => {
    if (phase === 'dragged') return
    const isLeaving = phase === 'leaving'
    const timer = isLeaving ? undefined : setTimeout(() => setPhase('leaving'), secondsShown * 1000)
    const move = Animated.timing(offset, { toValue: isLeaving ? outOfSight : 0, duration: 200, useNativeDriver })
    move.start(({ finished }) => {
      if (finished && isLeaving) closed()
    })
    return () => {
      clearTimeout(timer)
      move.stop()
    }
  }, [phase, offset])

  return (
    <Animated.View
      {...panHandlers}
      role="alert"
      accessibilityLiveRegion="polite"
      style={[styles.card, { top: top + 8, transform: [{ translateY: offset }] }]}
    >
      {/* Letting go of a dragged card with a mouse would press what is under it. */}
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
