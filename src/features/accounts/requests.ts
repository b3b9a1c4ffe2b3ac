import { apiCall } from '@/core/api/apiCall'
import { authApi } from '@/core/api/endpoints'
import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import type { RecoveryRecord } from './types'

/** Sends a code to the address of a new account. */
export const sendOtp = apiCall('SEND_OTP', authApi.OTP)
/** Succeeds if the address already has an account. */
export const verifyEmail = apiCall('VERIFY_EMAIL', authApi.VERIFY_EMAIL, { quiet: true })
export const verifyZipcode = apiCall('VERIFY_ZIPCODE', authApi.ZIPCODE_VERIFY)

/** Sends a code for resetting a forgotten password. */
export const forgotPassword = apiCall('FORGOT_PASSWORD', authApi.FORGOT_PASSWORD)
export const resetPassword = apiCall('RESET_PASSWORD', authApi.RESET_PASSWORD, {
  quiet: true,
  defaultMessage: 'Something went wrong while resetting password.',
})
export const changePassword = apiCall('CHANGE_PASSWORD', authApi.CHANGE_PASSWORD)

/** Sends a code to the new address of an existing account. */
export const editEmailOtp = apiCall('EDIT_EMAIL', authApi.SEND_NEW_EMAIL_OTP, {
  defaultMessage: 'Some Error Occurred.',
})
export const editProfile = apiCall('PROFILE_EDIT', authApi.EDIT_PROFILE)

/** Sends another recovery code. */
export const resendRecoveryCode =
  (email: string): AppThunk<RecoveryRecord | null> =>
  async (dispatch) => {
    const { ok, data } = await dispatch(forgotPassword({ email }))
    if (ok) toast('OTP resent successfully.')
    return ok ? data : null
  }

/** The server's own words for this aren't meant for people. */
export const unknownZipcode = 'Enter valid zipcode.'
