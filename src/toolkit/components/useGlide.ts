import { useEffect, useState } from 'react'
import { Animated, Platform } from 'react-native'
import { useReducedMotion } from './useReducedMotion'

/** A number that glides to its new value, for small drawings that change place. */
export function useGlide(target: number) {
  const still = useReducedMotion()
  const [value] = useState(() => new Animated.Value(target))
  useEffect(() => {
    const duration = still ? 0 : 120
    Animated.timing(value, { toValue: target, duration, useNativeDriver: Platform.OS !== 'web' }).start()
  }, [value, target, still])
  return value
}
