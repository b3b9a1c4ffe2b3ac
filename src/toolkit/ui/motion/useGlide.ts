import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { useNativeDriver } from './useNativeDriver'
import { useReducedMotion } from './useReducedMotion'

/** An animated number that glides to its new target. */
export function useGlide(target: number) {
  const still = useReducedMotion()
  const [value] = useState(() => new Animated.Value(target))
  useEffect(() => {
    const duration = still ? 0 : 120
    Animated.timing(value, { toValue: target, duration, useNativeDriver }).start()
  }, [value, target, still])
  return value
}
