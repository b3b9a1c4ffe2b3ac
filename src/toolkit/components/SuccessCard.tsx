import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, radii, shadows, textVariants } from '../theme'
import { AppButton } from './AppButton'
import { Column } from './Box'
import { Overlay, useNativeDriver } from './Overlay'
import { Text } from './Text'
import { useReducedMotion } from './useReducedMotion'

interface Props {
  visible: boolean
  /** Takes the place of the usual message. */
  text?: string
  /** Runs once the card is gone. */
  onDone: () => void
  /** The system's back action. */
  onClose: () => void
}

const usualText =
  "Your listing is going live soon! You'll be able to share it on the feed and across various communities."

/** Tells that something was saved, and leads on. */
export function SuccessCard({ visible, text, onDone, onClose }: Props) {
  const insets = useSafeAreaInsets()
  const [isDone, setDone] = useState(false)

  const finish = () => {
    setDone(false)
    if (isDone) onDone()
    else onClose()
  }

  return (
    <Overlay
      visible={visible && !isDone}
      onClose={onClose}
      onClosed={finish}
      dismissable={false}
      dim={0.1}
      label="Success"
    >
      {(progress) => {
        const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [320, 0] })
        return (
          <Column fill justify="end" padX={16} pointerEvents="box-none" style={{ paddingBottom: insets.bottom + 48 }}>
            <Animated.View accessibilityViewIsModal style={[styles.card, { transform: [{ translateY }] }]}>
              <PulsingHeading />
              <Text align="center">{text || usualText}</Text>
              <AppButton title="Done" onPress={() => setDone(true)} />
            </Animated.View>
          </Column>
        )
      }}
    </Overlay>
  )
}

function PulsingHeading() {
  const still = useReducedMotion()
  const [scale] = useState(() => new Animated.Value(1))

  useEffect(() => {
    if (still) return
    const to = (toValue: number) =>
      Animated.timing(scale, { toValue, duration: 1050, easing: Easing.inOut(Easing.ease), useNativeDriver })
    const pulse = Animated.loop(Animated.sequence([to(1.1), to(0.7)]), { resetBeforeIteration: false })
    pulse.start()
    return () => pulse.stop()
  }, [still, scale])

  return <Animated.Text style={[styles.heading, { transform: [{ scale }] }]}>Success</Animated.Text>
}

const styles = StyleSheet.create({
  card: { gap: 16, padding: 24, borderRadius: radii.card, backgroundColor: colors.surface, ...shadows.dialog },
  heading: { ...textVariants.display, color: colors.good, textAlign: 'center' },
})
