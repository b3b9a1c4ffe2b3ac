import { createAction } from '@reduxjs/toolkit'
import { ListenerNames } from '../signals/channels'
import { emit } from '../signals/eventBus'

/** Logs the user out. The store then drops everything that belonged to them. */
export const endSession = createAction('USER_LOGOUT')

/**
 * The store has been reset after a logout or a change of user. Slices that it keeps clear their personal part on this. It
 * names whose session that was.
 */
export const sessionEnded = createAction<string>('SESSION_ENDED')

/** Somebody has logged in: their `user_id`. */
export const sessionBegan = createAction<string>('SESSION_BEGAN')

/** The app can't draw what it holds. Only the login and what is being written stay, and the rest loads again. */
export const startAnew = createAction('START_ANEW')

/** Gives up what is being done, and shows the tabs. */
export const goHome = () => emit(ListenerNames.SESSION.GO_HOME)

/** Opens the login screen. */
export const goToLogin = () => emit(ListenerNames.SESSION.GO_TO_LOGIN)
