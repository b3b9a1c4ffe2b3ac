import { useState } from 'react'
import { useAppDispatch } from '@/core/hooks'
import { toast } from '@/core/overlays'
import type { ScreenProps } from '@/navigation/routes'
import { AppButton } from '@/toolkit/components/AppButton'
import { AccountScreen } from '../components/AccountScreen'
import { PasswordField } from '../components/PasswordField'
import { logOut } from '../logOut'
import { resetPassword, sendForm } from '../requests'
import { firstFailing, newPasswordRules } from '../rules'
import { useSecret } from '../secrets'
import { useSubmit } from '../useSubmit'

/** Takes the new password. Whoever comes without a code, by a link for example, first asks for one. */
export default function ResetPassword({ navigation }: ScreenProps<'resetpassword'>) {
  const dispatch = useAppDispatch()
  const recovery = useSecret('recovery', 'forgetPassword')
  const [newPassword, setNewPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')

  const [reset, isBusy] = useSubmit(async () => {
    const problem = firstFailing(newPasswordRules(newPassword, confirmPassword))
    if (problem || !recovery) return toast(problem ?? 'Please resend OTP.')
    const { user_id, otp } = recovery
    const request = resetPassword({ user_id, new_password: newPassword, otp })
    const { ok } = await dispatch(sendForm(request, 'Something went wrong while resetting password.'))
    if (!ok) return
    toast('Passwor reset successfully.')
    dispatch(logOut())
    navigation.navigate('userLoginScreen')
  })

  if (!recovery) return null
  return (
    <AccountScreen title="Change Password">
      <PasswordField
        isNew
        label="New password"
        placeholder="New Password"
        value={newPassword}
        onChangeText={setNewPassword}
      />
      <PasswordField
        isNew
        label="Confirm new password"
        placeholder="Confirm Password"
        value={confirmPassword}
        onChangeText={setConfirmPassword}
        onSubmit={reset}
      />
      <AppButton title="Change Password" busy={isBusy} onPress={reset} />
    </AccountScreen>
  )
}
