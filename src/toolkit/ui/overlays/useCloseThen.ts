import { useState } from 'react'
import { useBackClaim } from '@/toolkit/back/useBackClaim'

/**
 * For overlays whose choices navigate or open another overlay: `closeThen(next)` closes this one and calls `next` after
 * its closing animation. Pass the returned `onClosed` to the overlay, and call `closeThen` only while that is open: Back
 * waits for its closing. After a request, a form inside the overlay sees to that.
 */
export function useCloseThen(onClose: () => void) {
  const [next, setNext] = useState<(() => void) | null>(null)
  // Back waits for the choice: closing the screen now would drop it.
  useBackClaim('overlay', next !== null, () => {})

  const closeThen = (action: () => void) => {
    setNext(() => action)
    onClose()
  }
  const onClosed = () => {
    setNext(null)
    next?.()
  }
  return { closeThen, onClosed }
}
