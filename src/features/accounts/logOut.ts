import { client } from '@/core/api/client'
import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { endSession } from '@/core/session/session'
import { RootNavigation } from '@/navigation/RootNavigation'
import { dropDrafts } from '@/core/store/drafts'
import type { AppDispatch, AppState } from '@/core/store/state'
import { BackgroundUploadActions } from '@/toolkit/upload/backgroundUpload'

const updatePushToken = post(authApi.UPDATE_FCM_TOKEN, { background: true })

/** Ends the session on this device and opens the login screen. */
export const leaveAccount = () => (dispatch: AppDispatch, getState: () => AppState) => {
  dispatch(BackgroundUploadActions.dropAllUploads())
  dispatch(endSession())
  dispatch(dropDrafts(Object.keys(getState().drafts)))
  RootNavigation.startOver()
}

export const logOut = () => (dispatch: AppDispatch) => {
  // Stops the user's push messages to this device.
  if (client.currentUser()) void updatePushToken({ device_token: '' })
  dispatch(leaveAccount())
}
