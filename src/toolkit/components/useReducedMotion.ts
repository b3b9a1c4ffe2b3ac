import { useEffect, useState } from 'react'
import { AccessibilityInfo } from 'react-native'

/** Whether the person asked their device for less movement. */
export function useReducedMotion(): boolean {
  const [reduced, setReduced] = useState(false)

  useEffect(() => {
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced)
    void AccessibilityInfo.isReduceMotionEnabled().then(setReduced)
    return () => subscription.remove()
  }, [])

  return reduced
}
