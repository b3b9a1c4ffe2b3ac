import { client } from '@/core/api/client'
import { authApi } from '@/core/api/endpoints'
import { send } from '@/core/api/send'
import { untilAnswered } from '@/core/api/whenConnected'
import { endSession, pauseSession } from '@/core/session/session'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { AppDispatch } from '@/core/store/state'
import type { UserRecord } from '@/core/types'
import { forgetReasonsToAsk } from '@/platform/askBeforeClosing'
import { BackgroundUploadActions } from '@/toolkit/upload/backgroundUpload'

/** Goes on as a guest, in all tabs of a browser. */
export const giveUpLogin = () => (dispatch: AppDispatch) => {
  forgetReasonsToAsk()
  dispatch(endSession())
}

/** Ends the session on this device and opens the login screen. */
export const leaveAccount = () => (dispatch: AppDispatch) => {
  dispatch(BackgroundUploadActions.dropAllUploads())
  dispatch(giveUpLogin())
  RootNavigation.goToLogin()
}

/** Stops a person's push messages to this device. Without a connection, that waits for one. */
async function stopPushes(user: UserRecord) {
  const request = { path: authApi.UPDATE_FCM_TOKEN, fields: { device_token: '' }, user }
  const stop = async () => typeof (await send(request)) !== 'string'
  if (!(await stop())) untilAnswered(stop)
}

export const logOut = () => (dispatch: AppDispatch) => {
  const user = client.currentUser()
  if (user) void stopPushes(user)
  dispatch(leaveAccount())
}

/** Asks for a password that has just been set. All that is open waits for it, and so do photos on their way. */
export const askForPassword = () => (dispatch: AppDispatch) => {
  const user = client.currentUser()
  if (user) {
    void stopPushes(user)
    dispatch(pauseSession())
    RootNavigation.goToLogin()
  }
  RootNavigation.navigate('userLoginScreen')
}
