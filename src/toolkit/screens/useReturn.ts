import { useIsFocused, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { isUnfinished } from '../back/unfinished'

/**
 * Calls back when the user returns to the screen, unless something unfinished waits for them there, such as an open
 * dialog. It does so while the screen is being drawn. An effect would come too late: a list would first load again as it
 * was left.
 */
export function useReturn(onReturn: () => void) {
  const route = useRoute()
  const isFocused = useIsFocused()
  const [wasFocused, setWasFocused] = useState(isFocused)
  if (isFocused === wasFocused) return
  setWasFocused(isFocused)
  if (isFocused && !isUnfinished(route)) onReturn()
}
