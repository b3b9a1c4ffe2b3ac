import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useRef } from 'react'

/**
 * For what follows an answer, which may come late. Returns a function that runs a step at once if the caller's screen
 * is in front, or else when it is again. Once the caller is gone it runs nothing.
 */
export function useWhenInFront() {
  // An overlay above the screens has none.
  const screen = use(NavigationContext)
  const isGone = useRef(false)
  const waiting = useRef<() => void>(undefined)

  useEffect(() => {
    isGone.current = false
    const stopListening = screen?.addListener('focus', () => {
      const step = waiting.current
      waiting.current = undefined
      step?.()
    })
    return () => {
      isGone.current = true
      stopListening?.()
    }
  }, [screen])

  return (step: () => void) => {
    if (isGone.current) return
    if (screen?.isFocused() === false) waiting.current = step
    else step()
  }
}
