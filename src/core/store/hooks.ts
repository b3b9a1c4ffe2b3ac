import { useDispatch, useSelector } from 'react-redux'
import { settingsOf } from '../session/settingsOf'
import type { AppDispatch, AppState } from './state'

export const useAppSelector = useSelector.withTypes<AppState>()
export const useAppDispatch = useDispatch.withTypes<AppDispatch>()

/** The user who is logged in, or null for a guest. A screen keeps its user while their login is missing. */
export const useUser = () => useAppSelector((state) => state.user.userData)

/** Whether the server has ended the login of the user that the screens still show. */
export const useIsPaused = () => useAppSelector((state) => state.user.paused !== null)

/** Names the form that the screen belongs to, with all its steps. */
export const useFormName = () => useAppSelector((state) => state.window.form)

/** The server's settings for the app, or null until they have been loaded. */
export const useSettings = () => useAppSelector(settingsOf)
