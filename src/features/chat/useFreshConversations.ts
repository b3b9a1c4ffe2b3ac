import { useEffect } from 'react'
import { AppState } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { useAppDispatch } from '@/core/store/hooks'
import { loadConversations } from './loadConversations'

/** Keeps lists and badges up with new messages, wherever the user is. For the shell. */
export function useFreshConversations() {
  const dispatch = useAppDispatch()
  useEffect(() => {
    // The line may have died while the app was away, which only the first try notices.
    const load = async () => (await dispatch(loadConversations())).ok || dispatch(loadConversations())
    const stopListening = listen(ListenerNames.chatEventListener.REFRESH_CHAT, () => void load())
    // A push that arrives while the app is in the background goes to the phone alone.
    const appStates = AppState.addEventListener('change', (state) => state === 'active' && void load())
    return () => {
      stopListening()
      appStates.remove()
    }
  }, [dispatch])
}
