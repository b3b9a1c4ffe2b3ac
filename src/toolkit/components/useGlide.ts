import { useEffect, useState } from 'react'
import { Animated, Platform } from 'react-native'

/** A number that glides to its new value, for small drawings that change place. */
export function useGlide(target: number) {
  const [value] = useState(() => new Animated.Value(target))
  useEffect(() => {
    Animated.timing(value, { toValue: target, duration: 120, useNativeDriver: Platform.OS !== 'web' }).start()
  }, [value, target])
  return value
}
