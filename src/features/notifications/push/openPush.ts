import type { AppThunk } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import { deviceType } from '@/platform/device'
import { push, type PushMessage } from '@/platform/push'
import { routePush } from './routePush'

/** Handles a tap on a push message, in the app or on the phone. */
export const openPush =
  (message: PushMessage): AppThunk =>
  (dispatch) => {
    void push.dismiss(message)
    return dispatch(routePush(message.data, deviceType, RootNavigation))
  }
