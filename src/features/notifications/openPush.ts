import type { AppThunk } from '@/core/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import { deviceType } from '@/platform/device'
import { push, type PushMessage } from '@/platform/push'
import { routePush } from './routePush'

/** What a tap on a push does, wherever it is shown. */
export const openPush =
  (message: PushMessage): AppThunk =>
  (dispatch) => {
    void push.dismiss(message)
    return dispatch(routePush(message.data, deviceType, RootNavigation))
  }
