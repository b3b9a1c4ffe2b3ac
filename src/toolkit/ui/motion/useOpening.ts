import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { useNativeDriver } from './useNativeDriver'
import { useReducedMotion } from './useReducedMotion'

/**
 * Animates something that opens and closes: `progress` goes from 0 (hidden) to 1 (shown) and back. `isOpen` stays true
 * until the closing animation has ended.
 */
export function useOpening(visible: boolean) {
  const still = useReducedMotion()
  const [isOpen, setOpen] = useState(visible)
  const [progress] = useState(() => new Animated.Value(0))
  if (visible && !isOpen) setOpen(true)

  useEffect(() => {
    if (!isOpen) return
    const animation = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: still ? 0 : visible ? 250 : 180,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    })
    animation.start(({ finished }) => {
      if (finished && !visible) setOpen(false)
    })
    return () => animation.stop()
  }, [isOpen, visible, still, progress])

  return { isOpen, progress }
}
