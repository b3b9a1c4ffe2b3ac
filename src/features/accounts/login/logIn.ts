import type { Outcome } from '@/core/api/answer'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { userLogin, userRegister } from '@/core/session/userLogin'
import { updateIsOnboardingProcess } from '@/core/session/userSlice'
import { toast } from '@/core/signals/overlays'
import type { AppDispatch, AppState, AppThunk } from '@/core/store/state'
import type { LoginFields, UserRecord } from '@/core/types'
import { tellShoppingPlace } from '../location/shopAt'
import { deviceFields, timeZone } from './deviceFields'

/** Lets the server know where the account is used now. Returns whether the login has succeeded. */
const tellPlace =
  ({ ok, data }: Outcome<UserRecord>) =>
  (dispatch: AppDispatch, getState: () => AppState) => {
    if (!ok || !data?.access_token) return false
    const zip = shoppingZip(getState())
    if (zip && zip !== data.zipcode) void dispatch(tellShoppingPlace())
    return true
  }

export const logInByEmail =
  (identity: string, password: string): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const { device_id, ...device } = await deviceFields(getState())
    const kind = { login_type: '0', social_id: '0', timezone: timeZone() } as const
    const outcome = await dispatch(userLogin({ identity, password, ...device, ...kind, device_id }))
    if (dispatch(tellPlace(outcome))) dispatch(updateIsOnboardingProcess(true))
    return outcome
  }

/** Logs in with the given fields. The zip code defaults to that of the saved place. */
export const logInWith =
  (fields: LoginFields): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const outcome = await dispatch(userLogin({ ...fields, zipcode: fields.zipcode ?? shoppingZip(getState()) }))
    dispatch(tellPlace(outcome))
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
  (account: NewAccount): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const { name, email, password, otp, zipcode = shoppingZip(getState()) || '0' } = account
    const { device_id, ...device } = await deviceFields(getState())
    const fields = { first_name: name, email, password, ...device, login_type: '0', zipcode, device_id, otp } as const
    const outcome = await dispatch(userRegister(fields))
    if (dispatch(tellPlace(outcome))) toast(outcome.message, { type: 'success' })
    return outcome
  }
