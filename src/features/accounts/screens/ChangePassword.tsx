import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { AccountScreen } from '../components/AccountScreen'
import { NewPasswordFields } from '../components/NewPasswordFields'
import { PasswordField } from '../components/PasswordField'
import { changePassword } from '../login/requests'
import { askForPassword } from '../logOut'
import { newPasswordRules, oldPasswordRules } from '../rules'

/** Changes the password. Users then have to log in with the new one. */
export default function ChangePassword({ navigation }: ScreenProps<'changePassword'>) {
  const dispatch = useAppDispatch()
  const user = useUser()

  const form = useForm({
    initial: { oldPassword: '', password: '', confirmation: '' },
    rules: ({ oldPassword, password, confirmation }) => [
      ...oldPasswordRules(oldPassword),
      ...newPasswordRules(password, confirmation),
    ],
    send: async ({ oldPassword, password, confirmation }) => {
      const fields = { old_password: oldPassword, new_password: password, confirm_new_password: confirmation }
      const outcome = await underLoader(changePassword(fields))
      if (!outcome.ok) return problemOf(outcome, 'oldPassword')
      navigation.goBack()
      dispatch(askForPassword())
    },
  })

  return (
    <AccountScreen title="Change password" account={user?.email}>
      <PasswordField label="Password" placeholder="Password" {...form.field('oldPassword')} />
      <NewPasswordFields
        password={form.field('password')}
        confirmation={form.field('confirmation')}
        onSubmit={form.submit}
      />
      <AppButton label="Reset Password" busy={form.isBusy} onPress={form.submit} />
    </AccountScreen>
  )
}
