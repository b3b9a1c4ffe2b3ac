import { useState } from 'react'
import { useAppDispatch, useUser } from '@/core/hooks'
import { toast } from '@/core/overlays'
import type { ScreenProps } from '@/navigation/routes'
import { AppButton } from '@/toolkit/components/AppButton'
import { firstFailing } from '@/toolkit/firstFailing'
import { useSubmit } from '@/toolkit/useSubmit'
import { AccountScreen } from '../components/AccountScreen'
import { PasswordField } from '../components/PasswordField'
import { logOut } from '../logOut'
import { changePassword, sendForm } from '../requests'
import { newPasswordRules, oldPasswordRules } from '../rules'

/** A changed password ends the login: the new one opens the next. */
export default function ChangePassword({ navigation }: ScreenProps<'changePassword'>) {
  const dispatch = useAppDispatch()
  const user = useUser()
  const [password, setPassword] = useState('')
  const [newPassword, setNewPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')

  const [change, isBusy] = useSubmit(async () => {
    const problem = firstFailing([...oldPasswordRules(password), ...newPasswordRules(newPassword, confirmPassword)])
    if (problem) return toast(problem)
    const fields = { old_password: password, new_password: newPassword, confirm_new_password: confirmPassword }
    const { ok } = await dispatch(sendForm(changePassword(fields)))
    if (!ok) return
    dispatch(logOut())
    navigation.navigate('userLoginScreen')
  })

  return (
    <AccountScreen title="Change password" account={user?.email}>
      <PasswordField label="Password" placeholder="Password" value={password} onChangeText={setPassword} />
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
        onSubmit={change}
      />
      <AppButton title="Reset Password" busy={isBusy} onPress={change} />
    </AccountScreen>
  )
}
