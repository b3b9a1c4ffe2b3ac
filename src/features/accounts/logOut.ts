import { apiCancelAll } from '@/core/apiCall'
import { ListenerNames } from '@/core/channels'
import { client, send } from '@/core/client'
import { authApi } from '@/core/endpoints'
import { emit } from '@/core/eventBus'
import { endSession, goToLogin } from '@/core/session'
import type { AppDispatch } from '@/core/state'

/** The person's pushes no longer reach this device. */
const stopPushes = () => send(authApi.UPDATE_FCM_TOKEN, { fields: { device_token: '' } }).catch(() => undefined)

/** Ends the login and offers a new one over the tabs. Lists still on their way belong to nobody any more. */
export const logOut = () => (dispatch: AppDispatch) => {
  if (client.currentUser()) void stopPushes()
  dispatch(apiCancelAll())
  dispatch(endSession())
  emit(ListenerNames.SESSION.GO_HOME)
  goToLogin()
}
