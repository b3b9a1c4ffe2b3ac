import type { Outcome } from '@/core/answer'
import type { Fields } from '@/core/fields'
import { toast } from '@/core/overlays'
import type { AppState, AppThunk } from '@/core/state'
import type { UserRecord } from '@/core/types'
import { updateIsOnboaringProcess, userLogin, userRegister } from '@/core/userSlice'
import type { AppNavigation, RouteName } from '@/navigation/routes'
import { deviceFields, timeZone } from './deviceFields'
import { sendForm } from './requests'

/** What to open once somebody is logged in. Without it, the screen that asked for the login shows again. */
export interface AfterLogin {
  goto?: RouteName
  gotoParams?: object
}

/** The screens that a login leaves behind. */
const accountScreens = new Set([
  'loginScreen',
  'userLoginScreen',
  'signupScreen',
  'SecureAccScreen',
  'SetLocationScreen',
  'otpScreen',
])

/** Closes the account screens and goes on, if the answer holds a login. Tells whether it does. */
function goOn({ ok, data }: Outcome<UserRecord>, state: AppState, navigation: AppNavigation, after: AfterLogin = {}) {
  if (!ok || !data?.access_token) return false
  navigation.dispatch((stack) => {
    const routes = stack.routes.filter(({ name }) => !accountScreens.has(name))
    return { type: 'RESET', payload: { ...stack, routes, index: routes.length - 1 } }
  })
  if (after.goto) navigation.navigate(...([after.goto, after.gotoParams] as never))
  if (!state.user.userCurrentLocation) navigation.navigate('getCurrentLocation', { isFromLogin: true })
  return true
}

const zipOf = ({ user }: AppState) => user.userCurrentLocation?.zip

/** Logs in with an address and a password. */
export const logInByEmail =
  (identity: string, password: string, navigation: AppNavigation, after?: AfterLogin): AppThunk =>
  async (dispatch, getState) => {
    const { device_id, ...device } = await deviceFields(getState())
    const kind = { login_type: '0', social_id: '0', timezone: timeZone() }
    const outcome = await dispatch(sendForm(userLogin({ identity, password, ...device, ...kind, device_id })))
    if (goOn(outcome, getState(), navigation, after)) dispatch(updateIsOnboaringProcess(true))
  }

/** Logs in with whatever fields prove the person. A zip code that they don't hold is that of the place chosen before. */
export const logInWith =
  (fields: Fields, navigation: AppNavigation, after?: AfterLogin): AppThunk =>
  async (dispatch, getState) => {
    const outcome = await dispatch(sendForm(userLogin({ zipcode: zipOf(getState()) ?? '', ...fields })))
    goOn(outcome, getState(), navigation, after)
  }

interface NewAccount {
  name: string
  email: string
  password: string
  /** The code that proves the address. */
  otp?: string
  /** Counts in place of the zip code chosen before. */
  zipcode?: string
}

/** Opens an account, which logs its owner in. The outcome tells a refusal from a request that never arrived. */
export const register =
  (account: NewAccount, navigation: AppNavigation, after?: AfterLogin): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const { name, email, password, otp, zipcode = zipOf(getState()) || '0' } = account
    const { device_id, ...device } = await deviceFields(getState())
    const fields = { first_name: name, email, password, ...device, login_type: '0', zipcode, device_id, otp }
    const outcome = await dispatch(sendForm(userRegister(fields)))
    if (goOn(outcome, getState(), navigation, after)) toast(outcome.message)
    return outcome
  }
