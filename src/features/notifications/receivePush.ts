import { ListenerNames } from '@/core/channels'
import { emit } from '@/core/eventBus'
import type { AppDispatch, AppState } from '@/core/state'
import type { PushMessage } from '@/platform/push'
import { readPush } from './pushTarget'

/** Takes in a push that comes while the app is open, and tells whether people are to see it. */
export const receivePush =
  ({ body, data }: PushMessage) =>
  (_: AppDispatch, getState: () => AppState): boolean => {
    const { kind, chat_str } = readPush(data)
    if (kind === 'CHAT' && chat_str) {
      emit(ListenerNames.chatEventListner.REFRESH_CHAT)
      // They are just reading it.
      if (chat_str === getState().chat.currentStr) return false
    }
    return !!body
  }
