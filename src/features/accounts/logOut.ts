import { apiCancelAll } from '@/core/api/apiCall'
import { client, send } from '@/core/api/client'
import { authApi } from '@/core/api/endpoints'
import { endSession, goHome, goToLogin } from '@/core/session/session'
import type { AppDispatch } from '@/core/store/state'

/** Stops the user's push messages to this device. */
const stopPushes = () => send(authApi.UPDATE_FCM_TOKEN, { fields: { device_token: '' } }).catch(() => undefined)

/** Logs out, aborts pending list requests and opens the login screen. */
export const logOut = () => (dispatch: AppDispatch) => {
  if (client.currentUser()) void stopPushes()
  dispatch(apiCancelAll())
  dispatch(endSession())
  goHome()
  goToLogin()
}
