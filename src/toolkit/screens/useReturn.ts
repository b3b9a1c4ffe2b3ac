import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'

/**
 * Calls back when the user returns to the screen, while it is being drawn. An effect would come too late: a list would
 * first load again as it was left.
 */
export function useReturn(onReturn: () => void) {
  const isFocused = useIsFocused()
  const [wasFocused, setWasFocused] = useState(isFocused)
  if (isFocused === wasFocused) return
  setWasFocused(isFocused)
  if (isFocused) onReturn()
}
