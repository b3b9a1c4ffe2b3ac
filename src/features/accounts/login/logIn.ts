import type { Outcome } from '@/core/api/answer'
import { updateIsOnboardingProcess, userLogin, userRegister } from '@/core/session/userSlice'
import { toast } from '@/core/signals/overlays'
import type { AppState, AppThunk } from '@/core/store/state'
import type { LoginFields, UserRecord } from '@/core/types'
import type { AppNavigation, RouteName } from '@/navigation/routes'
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
function continueAfterLogin(
  { ok, data }: Outcome<UserRecord>,
  state: AppState,
  navigation: AppNavigation,
  after: AfterLogin = {},
) {
  if (!ok || !data?.access_token) return false
  // Whoever closed them before the answer came is busy with something else by now.
  if (!navigation.getState().routes.some(({ name }) => accountScreens.has(name))) return true
  navigation.dispatch((stack) => {
    const routes = stack.routes.filter(({ name }) => !accountScreens.has(name))
    return { type: 'RESET', payload: { ...stack, routes, index: routes.length - 1 } }
  })
  if (after.goto) navigation.navigate(...([after.goto, after.gotoParams] as never))
  if (!state.user.userCurrentLocation) navigation.navigate('getCurrentLocation', { isFromLogin: true })
  return true
}

const zipOf = ({ user }: AppState) => user.userCurrentLocation?.zip

export const logInByEmail =
  (identity: string, password: string, navigation: AppNavigation, after?: AfterLogin): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const { device_id, ...device } = await deviceFields(getState())
    const kind = { login_type: '0', social_id: '0', timezone: timeZone() } as const
    const outcome = await dispatch(userLogin({ identity, password, ...device, ...kind, device_id }))
    if (continueAfterLogin(outcome, getState(), navigation, after)) dispatch(updateIsOnboardingProcess(true))
    return outcome
  }

/** Logs in with the given fields. The zip code defaults to that of the saved place. */
export const logInWith =
  (fields: LoginFields, navigation: AppNavigation, after?: AfterLogin): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const outcome = await dispatch(userLogin({ ...fields, zipcode: fields.zipcode ?? zipOf(getState()) ?? '' }))
    continueAfterLogin(outcome, getState(), navigation, after)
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
    const { name, email, password, otp, zipcode = zipOf(getState()) || '0' } = account
    const { device_id, ...device } = await deviceFields(getState())
    const fields = { first_name: name, email, password, ...device, login_type: '0', zipcode, device_id, otp } as const
    const outcome = await dispatch(userRegister(fields))
    if (continueAfterLogin(outcome, getState(), navigation, after)) toast(outcome.message)
    return outcome
  }
