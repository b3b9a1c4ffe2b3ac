import { createAction } from '@reduxjs/toolkit'
import { ListenerNames } from './channels'
import { emit } from './eventBus'

/** Ends the login, whoever asked for it: the store then forgets everything that belonged to the person. */
export const endSession = createAction('USER_LOGOUT')

/** Returns to the tabs and opens the login over them. */
export const goToLogin = () => emit(ListenerNames.SESSION.GO_TO_LOGIN)
