import { ListenerNames } from '@/core/signals/channels'
import { emit } from '@/core/signals/eventBus'
import type { AppDispatch, AppState } from '@/core/store/state'
import type { PushMessage } from '@/platform/push'
import { readPush } from './pushTarget'

/** Handles a push message that arrives while the app is open. Returns whether to show it. */
export const receivePush =
  ({ body, data }: PushMessage) =>
  (_: AppDispatch, getState: () => AppState): boolean => {
    const { kind, chat_str } = readPush(data)
    if (kind === 'CHAT' && chat_str) {
      emit(ListenerNames.chatEventListner.REFRESH_CHAT)
      // The user is already reading this conversation.
      if (chat_str === getState().chat.currentStr) return false
    }
    return !!body
  }
