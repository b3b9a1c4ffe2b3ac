import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { AccountScreen } from '../components/AccountScreen'
import { NewPasswordFields } from '../components/NewPasswordFields'
import { PasswordField } from '../components/PasswordField'
import { logOut } from '../logOut'
import { changePassword } from '../requests'
import { newPasswordRules, oldPasswordRules } from '../rules'

/** Changes the password. Users then have to log in with the new one. */
export default function ChangePassword({ navigation }: ScreenProps<'changePassword'>) {
  const dispatch = useAppDispatch()
  const user = useUser()
  const [oldPassword, setOldPassword] = useState('')
  const [newPassword, setNewPassword] = useState({ password: '', confirmation: '' })

  const [change, isBusy] = useSubmit(async () => {
    const { password, confirmation } = newPassword
    const problem = firstFailing([...oldPasswordRules(oldPassword), ...newPasswordRules(password, confirmation)])
    if (problem) return toast(problem)
    const fields = { old_password: oldPassword, new_password: password, confirm_new_password: confirmation }
    const { ok } = await dispatch(changePassword(fields))
    if (!ok) return
    dispatch(logOut())
    navigation.navigate('userLoginScreen')
  })

  return (
    <AccountScreen title="Change password" account={user?.email}>
      <PasswordField label="Password" placeholder="Password" value={oldPassword} onChange={setOldPassword} />
      <NewPasswordFields value={newPassword} onChange={setNewPassword} onSubmit={change} />
      <AppButton label="Reset Password" busy={isBusy} onPress={change} />
    </AccountScreen>
  )
}
