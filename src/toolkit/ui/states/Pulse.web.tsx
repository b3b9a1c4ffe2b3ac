import { View, type ViewStyle } from 'react-native'
import type { PulseProps } from './Pulse'

/** A CSS animation, which keeps running while the page is busy. */
const pulse = {
  animationKeyframes: { '0%, 100%': { opacity: 1 }, '50%': { opacity: 0.6 } },
  animationDuration: '1.2s',
  animationIterationCount: 'infinite',
} as ViewStyle

const wantsNoMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches

export const Pulse = ({ children, style }: PulseProps) => (
  <View style={[style, !wantsNoMotion() && pulse]}>{children}</View>
)
