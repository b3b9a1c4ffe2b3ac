import { client } from '@/core/api/client'
import { endSession } from '@/core/session/session'
import { updateFcmToken } from '@/features/notifications/requests'
import { RootNavigation } from '@/navigation/RootNavigation'
import { dropDrafts } from '@/core/store/drafts'
import type { AppDispatch, AppState } from '@/core/store/state'
import { BackgroundUploadActions } from '@/toolkit/upload/backgroundUpload'

/** Ends the session on this device and opens the login screen. */
export const leaveAccount = () => (dispatch: AppDispatch, getState: () => AppState) => {
  dispatch(BackgroundUploadActions.dropAllUploads())
  dispatch(endSession())
  dispatch(dropDrafts(Object.keys(getState().drafts)))
  RootNavigation.startOver()
}

export const logOut = () => (dispatch: AppDispatch) => {
  // Stops the user's push messages to this device.
  if (client.currentUser()) void updateFcmToken({ device_token: '' })
  dispatch(leaveAccount())
}
