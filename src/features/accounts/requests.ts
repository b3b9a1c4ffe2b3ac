import type { Outcome } from '@/core/answer'
import { apiCall, type ApiAction } from '@/core/apiCall'
import { authApi } from '@/core/endpoints'
import { toast } from '@/core/overlays'
import type { AppThunk } from '@/core/state'
import type { UserRecord } from '@/core/types'
import type { RecoveryRecord } from './types'

/** Mails a code that proves a new account's address. */
export const sendOtp = apiCall('SEND_OTP', authApi.OTP)
/** Succeeds when the address already has an account. */
export const verifyEmail = apiCall('VERIFY_EMAIL', authApi.VERIFY_EMAIL)
export const verifyZipcode = apiCall('VERIFY_ZIPCODE', authApi.ZIPCODE_VERIFY)

/** Mails a code to somebody who has forgotten the password. */
export const forgotPassword = apiCall<RecoveryRecord>('FORGOT_PASSWORD', authApi.FORGOT_PASSWORD)
export const resetPassword = apiCall('RESET_PASSWORD', authApi.RESET_PASSWORD)
export const changePassword = apiCall('CHANGE_PASSWORD', authApi.CHANGE_PASSWORD)

/** Mails a code that proves the new address of an account. */
export const editEmailOtp = apiCall('EDIT_EMAIL', authApi.SEND_NEW_EMAIL_OTP)
export const editProfile = apiCall<UserRecord>('PROFILE_EDIT', authApi.EDIT_PROFILE)

/** Sends a form's request. Nobody who waits for its answer is left without a word. */
export const sendForm =
  <Data>(request: ApiAction<Data>, withoutAnswer = 'Some error occured.'): AppThunk<Outcome<Data>> =>
  async (dispatch) => {
    const outcome = await dispatch(request)
    const { ok, message, failure } = outcome
    const isSilent = failure ? failure === 'network' : !message
    if (!ok && isSilent) toast(withoutAnswer)
    return outcome
  }

/** Mails another recovery code and says so. */
export const resendRecoveryCode =
  (email: string): AppThunk<RecoveryRecord | null> =>
  async (dispatch) => {
    const { ok, data } = await dispatch(sendForm(forgotPassword({ email })))
    if (ok) toast('OTP resent successfully.')
    return ok ? data : null
  }

/** Whether there is such a zip code. People are told when there is none. */
export const isZipcode =
  (zipcode: string): AppThunk<boolean> =>
  async (dispatch) => {
    const { ok, failure } = await dispatch(sendForm(verifyZipcode({ zipcode })))
    if (!ok && !failure) toast('Enter valid zipcode.')
    return ok
  }
