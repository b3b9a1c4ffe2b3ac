import { createAction } from '@reduxjs/toolkit'
import { client, RequestError, send } from '../api/client'
import { settingsApi } from '../api/endpoints'
import { ListenerNames } from '../signals/channels'
import { emit } from '../signals/eventBus'
import type { AppDispatch } from '../store/state'

/** Logs the user out. The store then drops everything that belonged to them. */
export const endSession = createAction('USER_LOGOUT')

/** The store has been reset after a logout or a change of user. Slices that it keeps clear their personal part on this. */
export const sessionEnded = createAction('SESSION_ENDED')

/** Closes everything above the tabs. */
export const goHome = () => emit(ListenerNames.SESSION.GO_HOME)

/** Closes everything above the tabs and opens the login screen there. */
export const goToLogin = () => emit(ListenerNames.SESSION.GO_TO_LOGIN)

/** Asks the server whether the saved login is still valid. If it isn't, the user is logged out but stays where they are. */
export const checkSession = () => async (dispatch: AppDispatch) => {
  const user = client.currentUser()
  if (!user) return
  try {
    const { success } = await send(settingsApi.CHECK_ACCESS_TOKEN)
    if (success === false && client.currentUser()?.access_token === user.access_token) dispatch(endSession())
  } catch (error) {
    if (!(error instanceof RequestError)) throw error
  }
}
