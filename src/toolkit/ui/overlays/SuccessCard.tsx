import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, radii, shadows, textVariants } from '@/toolkit/theme/tokens'
import { AppButton } from '../buttons/AppButton'
import { Column } from '../layout/Box'
import { useNativeDriver } from '../motion/useNativeDriver'
import { useReducedMotion } from '../motion/useReducedMotion'
import { Text } from '../text/Text'
import { Overlay, type OverlayProps } from './Overlay'
import { useCloseThen } from './useCloseThen'

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  /** Takes the place of the usual message, unless it is empty. */
  text?: string
  /** Called once the card has closed, after Back as after "Done": the form below must not be sent again. */
  onDone: () => void
}

const usualText =
  "Your listing is going live soon! You'll be able to share it on the feed and across various communities."

/** Confirms that something was saved. */
export function SuccessCard({ visible, onClose, text, onDone }: Props) {
  const insets = useSafeAreaInsets()
  const { closeThen, onClosed } = useCloseThen(onClose)
  const done = () => closeThen(onDone)

  return (
    <Overlay visible={visible} onClose={done} onClosed={onClosed} dismissable={false} dim={0.1} label="Success">
      {(progress) => {
        const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [320, 0] })
        return (
          // It covers the buttons at the foot of the form, which would show through the light backdrop.
          <Column fill justify="end" padX={16} pointerEvents="box-none" style={{ paddingBottom: insets.bottom + 8 }}>
            <Animated.View style={[styles.card, { transform: [{ translateY }] }]}>
              <PulsingHeading />
              <Text align="center">{text || usualText}</Text>
              <AppButton label="Done" onPress={done} />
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
    const pulse = Animated.loop(Animated.sequence([to(1.1), to(0.7)]), { iterations: -1, resetBeforeIteration: false })
    pulse.start()
    return () => pulse.stop()
  }, [still, scale])

  return (
    <Animated.Text
      accessibilityRole="header"
      style={[textVariants.display, styles.heading, { transform: [{ scale }] }]}
    >
      Success
    </Animated.Text>
  )
}

const styles = StyleSheet.create({
  card: { gap: 16, padding: 24, borderRadius: radii.card, backgroundColor: colors.surface, ...shadows.dialog },
  heading: { color: colors.good, textAlign: 'center' },
})
