import { createAction } from '@reduxjs/toolkit'
import { ListenerNames } from '../signals/channels'
import { emit } from '../signals/eventBus'

/** Logs the user out. The window then begins anew, with nothing of theirs in it. */
export const endSession = createAction('USER_LOGOUT')

/** The server has ended the login. All that is open waits for the same person, until somebody else comes or it is given up. */
export const pauseSession = createAction('SESSION_PAUSED')

/** Nobody is logged in any more, or somebody else. It names whose session that was. */
export const sessionEnded = createAction<string>('SESSION_ENDED')

/** Somebody has logged in: their `user_id`. */
export const sessionBegan = createAction<string>('SESSION_BEGAN')

/** The app can't draw what it holds. Only the login and what is being written stay, and the rest loads again. */
export const startAnew = createAction('START_ANEW')

declare module '../signals/channels' {
  interface Payloads {
    [ListenerNames.SESSION.GO_HOME]: string | undefined
  }
}

/** Closes a form, or the one in front, and shows the tabs. */
export const goHome = (form?: string) => emit(ListenerNames.SESSION.GO_HOME, form)

/** Opens the login screen. */
export const goToLogin = () => emit(ListenerNames.SESSION.GO_TO_LOGIN)
