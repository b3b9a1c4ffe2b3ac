import { apiCall } from '@/core/api/apiCall'
import { authApi } from '@/core/api/endpoints'
import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import type { RecoveryRecord } from '../types'

/** Sends a code to the address of a new account. */
export const sendOtp = apiCall('SEND_OTP', authApi.OTP)
/** Succeeds if the address already has an account. */
export const verifyEmail = apiCall('VERIFY_EMAIL', authApi.VERIFY_EMAIL, { quiet: true })

/** Sends a code for resetting a forgotten password. */
export const forgotPassword = apiCall('FORGOT_PASSWORD', authApi.FORGOT_PASSWORD)
export const resetPassword = apiCall('RESET_PASSWORD', authApi.RESET_PASSWORD, {
  quiet: true,
  defaultMessage: 'Something went wrong while resetting password.',
})
export const changePassword = apiCall('CHANGE_PASSWORD', authApi.CHANGE_PASSWORD)

/** Sends another recovery code. */
export const resendRecoveryCode =
  (email: string): AppThunk<RecoveryRecord | null> =>
  async (dispatch) => {
    const { ok, data } = await dispatch(forgotPassword({ email }))
    if (ok) toast('OTP resent successfully.')
    return ok ? data : null
  }
