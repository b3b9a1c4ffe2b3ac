import { useLayoutEffect } from 'react'
import { guardLastTap } from './TapGuard'

/**
 * Keeps a double tap from falling through when a scene comes, changes or goes. Screens and overlays do this by themselves.
 * Use it for what replaces the controls within one screen: pass whether it is shown, or the step of a wizard.
 */
export function useTapGuard(scene: boolean | number | string) {
  useLayoutEffect(() => {
    if (scene === false) return
    guardLastTap()
    return guardLastTap
  }, [scene])
}
