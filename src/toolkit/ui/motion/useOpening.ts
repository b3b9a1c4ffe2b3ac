import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { atOnce } from '@/platform/atOnce'
import { useNativeDriver } from './useNativeDriver'
import { useReducedMotion } from './useReducedMotion'

/**
 * Animates something that opens and closes: `progress` goes from 0 (hidden) to 1 (shown) and back. `isOpen` stays true
 * until the closing animation has ended, and `isStill` while nothing moves.
 */
export function useOpening(visible: boolean) {
  const still = useReducedMotion()
  const [isOpen, setOpen] = useState(visible)
  const [isStill, setStill] = useState(false)
  const [progress] = useState(() => new Animated.Value(0))
  if (visible && !isOpen) setOpen(true)
  if (!visible && isStill) setStill(false)

  useEffect(() => {
    if (!isOpen) return
    const animation = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: still ? 0 : visible ? 250 : 180,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    })
    animation.start(({ finished }) => {
      if (visible) setStill(true)
      else if (finished) atOnce(() => setOpen(false))
    })
    return () => animation.stop()
  }, [isOpen, visible, still, progress])

  return { isOpen, isStill, progress }
}
