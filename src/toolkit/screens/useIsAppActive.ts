import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'

function subscribe(changed: () => void) {
  const changes = AppState.addEventListener('change', changed)
  return () => changes.remove()
}

/** False while the app is in the background, or its browser tab is hidden. */
export const useIsAppActive = () => useSyncExternalStore(subscribe, () => AppState.currentState === 'active')
