import { useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'

/**
 * Calls back when others have probably changed something of the user's: a push has arrived, or the app has come back from
 * the background, where pushes go to the phone alone.
 */
export function useNews(onNews: () => void, isWanted = true) {
  const tell = useEffectEvent(onNews)
  useEffect(() => {
    if (!isWanted) return
    const stopListening = listen(ListenerNames.PUSH.ARRIVED, () => tell())
    const appStates = AppState.addEventListener('change', (state) => state === 'active' && tell())
    return () => {
      stopListening()
      appStates.remove()
    }
  }, [isWanted])
}
