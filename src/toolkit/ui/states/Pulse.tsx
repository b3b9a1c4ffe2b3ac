import { useEffect, useState, type ReactNode } from 'react'
import { Animated, type StyleProp, type ViewStyle } from 'react-native'
import { useReducedMotion } from '../motion/useReducedMotion'

export interface PulseProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Fades to 60% and back while something loads. */
export function Pulse({ children, style }: PulseProps) {
  const still = useReducedMotion()
  const [opacity] = useState(() => new Animated.Value(1))
  useEffect(() => {
    if (still) return
    const to = (toValue: number) => Animated.timing(opacity, { toValue, duration: 600, useNativeDriver: true })
    const pulse = Animated.loop(Animated.sequence([to(0.6), to(1)]))
    pulse.start()
    return () => pulse.reset()
  }, [opacity, still])
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>
}
