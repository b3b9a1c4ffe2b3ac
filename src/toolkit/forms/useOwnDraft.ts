import { useIsFocused } from '@react-navigation/native'
import { useEffectEvent, useLayoutEffect } from 'react'

/**
 * All forms of a kind share one draft. Should another form have taken it over meanwhile, this one begins anew when it is
 * in front. `begin` is null until there is something to begin with.
 */
export function useOwnDraft(isOwn: boolean, begin: (() => void) | null) {
  const isFocused = useIsFocused()
  const beginNow = useEffectEvent(() => begin?.())
  const isDue = isFocused && !isOwn && begin !== null
  useLayoutEffect(() => {
    if (isDue) beginNow()
  }, [isDue])
}
