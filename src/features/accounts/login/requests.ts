import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { toast } from '@/core/signals/overlays'
import type { RecoveryRecord } from '../types'

/** Sends a code to the address of a new account. */
export const sendOtp = post(authApi.OTP, { repeats: false })
/** Succeeds if the address already has an account. */
export const verifyEmail = post(authApi.VERIFY_EMAIL, { quiet: true })

/** Sends a code for resetting a forgotten password. */
export const forgotPassword = post(authApi.FORGOT_PASSWORD, { repeats: false })
export const resetPassword = post(authApi.RESET_PASSWORD, {
  isAnonymous: true,
  quiet: true,
  repeats: true,
  defaultMessage: 'Something went wrong while resetting password.',
})
export const changePassword = post(authApi.CHANGE_PASSWORD, { repeats: true })

/** Sends another recovery code. */
export async function resendRecoveryCode(email: string): Promise<RecoveryRecord | null> {
  const { ok, data } = await forgotPassword({ email })
  if (ok) toast('OTP resent successfully.')
  return ok ? data : null
}
