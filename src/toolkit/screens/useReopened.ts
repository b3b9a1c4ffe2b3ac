import { useEffect, useEffectEvent, useRef } from 'react'
import { useIsShown } from './useIsShown'

/**
 * Calls back when something leads to the very screen that is in front, such as a push with news of its record. `params`
 * are the route's: each `navigate` to it makes new ones.
 */
export function useReopened(params: object, onReopened: () => void) {
  const isShown = useIsShown()
  const before = useRef({ params, isShown })
  const tell = useEffectEvent(onReopened)

  useEffect(() => {
    const last = before.current
    before.current = { params, isShown }
    if (isShown && last.isShown && last.params !== params) tell()
  }, [params, isShown])
}
