import type { AppThunk } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import { deviceType } from '@/platform/device'
import { push, type PushMessage } from '@/platform/push'
import type { PushPayload } from './pushTarget'
import { routePush } from './routePush'

/** Opens what a push with this data is about. */
export const openTarget = (data: PushPayload) => routePush(data, deviceType, RootNavigation)

/** Handles a tap on a push message, in the app or on the phone. */
export const openPush =
  (message: PushMessage): AppThunk =>
  (dispatch) => {
    void push.dismiss(message)
    return dispatch(openTarget(message.data))
  }
