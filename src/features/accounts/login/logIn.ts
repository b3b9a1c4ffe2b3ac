import type { Outcome } from '@/core/api/answer'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { userLogin, userRegister } from '@/core/session/userLogin'
import { updateIsOnboardingProcess } from '@/core/session/userSlice'
import { toast } from '@/core/signals/overlays'
import type { AppDispatch, AppState, AppThunk } from '@/core/store/state'
import type { LoginFields, UserRecord } from '@/core/types'
import type { AppNavigation, RouteName } from '@/navigation/routes'
import { tellShoppingPlace } from '../location/shopAt'
import { deviceFields, timeZone } from './deviceFields'

/** The screen to open after the login. By default, users return to the screen they came from. */
export interface AfterLogin {
  goto?: RouteName
  gotoParams?: object
}

/** The screens that close after a login. */
const accountScreens = new Set([
  'loginScreen',
  'userLoginScreen',
  'signupScreen',
  'SecureAccScreen',
  'SetLocationScreen',
  'otpScreen',
])

/** If the login succeeded, closes the account screens and opens the next one. Returns whether it succeeded. */
const continueAfterLogin =
  ({ ok, data }: Outcome<UserRecord>, navigation: AppNavigation, after: AfterLogin = {}) =>
  (dispatch: AppDispatch, getState: () => AppState) => {
    if (!ok || !data?.access_token) return false
    // The account may have been used around another place.
    const zip = shoppingZip(getState())
    if (zip && zip !== data.zipcode) void dispatch(tellShoppingPlace())
    // Whoever closed them before the answer came is busy with something else by now.
    if (!navigation.getState().routes.some(({ name }) => accountScreens.has(name))) return true
    navigation.dispatch((stack) => {
      const routes = stack.routes.filter(({ name }) => !accountScreens.has(name))
      return { type: 'RESET', payload: { ...stack, routes, index: routes.length - 1 } }
    })
    if (after.goto) navigation.navigate(...([after.goto, after.gotoParams] as never))
    if (!getState().user.userCurrentLocation) navigation.navigate('getCurrentLocation', { isFromLogin: true })
    return true
  }

export const logInByEmail =
  (identity: string, password: string, navigation: AppNavigation, after?: AfterLogin): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const { device_id, ...device } = await deviceFields(getState())
    const kind = { login_type: '0', social_id: '0', timezone: timeZone() } as const
    const outcome = await dispatch(userLogin({ identity, password, ...device, ...kind, device_id }))
    if (dispatch(continueAfterLogin(outcome, navigation, after))) dispatch(updateIsOnboardingProcess(true))
    return outcome
  }

/** Logs in with the given fields. The zip code defaults to that of the saved place. */
export const logInWith =
  (fields: LoginFields, navigation: AppNavigation, after?: AfterLogin): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const outcome = await dispatch(userLogin({ ...fields, zipcode: fields.zipcode ?? shoppingZip(getState()) }))
    dispatch(continueAfterLogin(outcome, navigation, after))
    return outcome
  }

export interface NewAccount {
  name: string
  email: string
  password: string
  /** The code that was sent to the address. */
  otp?: string
  /** Defaults to the zip code of the saved place. */
  zipcode?: string
}

/** Creates an account and logs in. */
export const register =
  (account: NewAccount, navigation: AppNavigation, after?: AfterLogin): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const { name, email, password, otp, zipcode = shoppingZip(getState()) || '0' } = account
    const { device_id, ...device } = await deviceFields(getState())
    const fields = { first_name: name, email, password, ...device, login_type: '0', zipcode, device_id, otp } as const
    const outcome = await dispatch(userRegister(fields))
    if (dispatch(continueAfterLogin(outcome, navigation, after))) toast(outcome.message, { type: 'success' })
    return outcome
  }
