import { useState } from 'react'

/**
 * For overlays whose choices navigate or open another overlay: `closeThen(next)` closes this one and calls `next` after
 * its closing animation. Pass the returned `onClosed` to the overlay.
 */
export function useCloseThen(onClose: () => void) {
  const [next, setNext] = useState<(() => void) | null>(null)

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
