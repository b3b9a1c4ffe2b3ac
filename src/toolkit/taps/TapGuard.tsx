import type { ReactNode } from 'react'
import { View, type GestureResponderEvent } from 'react-native'
import { appTouched } from '@/platform/windows'
import { doubleTap } from './doubleTap'

let lastTap = { x: -Infinity, y: -Infinity, time: -Infinity }
let guardedUntil = 0

/**
 * Says that what lies under the finger has just changed. For a moment, the spot of the last tap takes no other, so that a
 * double tap can't reach what has appeared there. Taps elsewhere, and quick taps that change no scene, all count.
 */
export function guardLastTap() {
  guardedUntil = Date.now() + doubleTap.time
}

function isSecondTap({ nativeEvent: { pageX: x, pageY: y, timestamp: time } }: GestureResponderEvent) {
  appTouched()
  const isNear = Math.max(Math.abs(x - lastTap.x), Math.abs(y - lastTap.y)) <= doubleTap.reach
  // A busy phone hears late of a second tap. The finger's own times still tell how quick it was.
  const isQuick = time - lastTap.time < doubleTap.time || Date.now() < guardedUntil
  if (isNear && isQuick && guardedUntil) return true
  lastTap = { x, y, time }
  guardedUntil = 0
  return false
}

/** Stands around the whole app. It is asked first about every touch, also those in modals. */
export const TapGuard = ({ children }: { children: ReactNode }) => (
  <View style={{ flex: 1 }} onStartShouldSetResponderCapture={isSecondTap}>
    {children}
  </View>
)
