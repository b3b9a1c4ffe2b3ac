import { ListenerNames } from '@/core/signals/channels'
import { emit } from '@/core/signals/eventBus'
import { slot } from '@/core/slots'
import type { AppDispatch, AppState } from '@/core/store/state'
import type { PushMessage } from '@/platform/push'
import { readPush } from './pushTarget'

declare module '@/core/slots' {
  interface Slots {
    /** The key of the conversation that is being read. */
    openConversation: (state: AppState) => string
  }
}

/** Handles a push message that arrives while the app is open. Returns whether to show it. */
export const receivePush =
  ({ body, data }: PushMessage) =>
  (_: AppDispatch, getState: () => AppState): boolean => {
    const { kind, chat_str } = readPush(data)
    if (kind !== 'CHAT') emit(ListenerNames.PUSH.ARRIVED)
    else if (chat_str) {
      emit(ListenerNames.chatEventListener.REFRESH_CHAT)
      // The user is already reading this conversation.
      if (slot('openConversation').some((select) => select(getState()) === chat_str)) return false
    }
    return !!body
  }
