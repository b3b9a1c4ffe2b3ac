import type { ReactNode } from 'react'
import { View, type GestureResponderEvent } from 'react-native'
import { appTouched } from '@/platform/windows'
import { doubleTap } from './doubleTap'

let lastTap = { x: -Infinity, y: -Infinity }
let guardedUntil = 0

/**
 * Says that what lies under the finger has just changed. For a moment, the spot of the last tap takes no other, so that a
 * double tap can't reach what has appeared there. Taps elsewhere, and quick taps that change no scene, all count.
 */
export function guardLastTap() {
  guardedUntil = Date.now() + doubleTap.time
}

function isSecondTap({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) {
  appTouched()
  const isNear = Math.max(Math.abs(x - lastTap.x), Math.abs(y - lastTap.y)) <= doubleTap.reach
  if (isNear && Date.now() < guardedUntil) return true
  lastTap = { x, y }
  guardedUntil = 0
  return false
}

/** Stands around the whole app. It is asked first about every touch, also those in modals. */
export const TapGuard = ({ children }: { children: ReactNode }) => (
  <View style={{ flex: 1 }} onStartShouldSetResponderCapture={isSecondTap}>
    {children}
  </View>
)
