import { useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'

/**
 * Calls back when something of the user's has probably changed: the app has come back from the background, where pushes go to
 * the phone alone and they may have used another device, or a push has arrived, for what `followsPushes`.
 */
export function useNews(onNews: () => void, followsPushes = true) {
  const tell = useEffectEvent(onNews)
  useEffect(() => {
    const stopListening = followsPushes ? listen(ListenerNames.PUSH.ARRIVED, () => tell()) : undefined
    const appStates = AppState.addEventListener('change', (state) => state === 'active' && tell())
    return () => {
      stopListening?.()
      appStates.remove()
    }
  }, [followsPushes])
}
