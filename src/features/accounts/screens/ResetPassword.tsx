import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useUnfinished } from '@/toolkit/back/unfinished'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { CodeField } from '@/toolkit/ui/fields/CodeField'
import { AccountScreen } from '../components/AccountScreen'
import { NewPasswordFields } from '../components/NewPasswordFields'
import { ResendCode } from '../components/ResendCode'
import { resendRecoveryCode, resetPassword } from '../login/requests'
import { useSecret } from '../login/secrets'
import { askForPassword } from '../logOut'
import { codeLength, codeRules, newPasswordRules } from '../rules'

/**
 * Sets a new password with a code from an e-mail. The server checks both together, so a wrong code can be corrected here
 * without typing the password again. Users who arrive without a code, for example through a link, must request one first.
 */
export default function ResetPassword({ navigation }: ScreenProps<'resetpassword'>) {
  const dispatch = useAppDispatch()
  const recovery = useSecret('recovery', 'forgetPassword')
  const [asksForCode, setAsksForCode] = useState(false)

  const form = useForm({
    initial: { code: recovery?.otp ?? '', password: '', confirmation: '' },
    rules: ({ code, password, confirmation }) => [...newPasswordRules(password, confirmation), ...codeRules(code)],
    send: async ({ code, password }, set) => {
      if (!recovery) return
      const outcome = await underLoader(resetPassword({ user_id: recovery.user_id, new_password: password, otp: code }))
      if (outcome.ok) {
        toast('Password reset successfully.', { type: 'success' })
        navigation.goBack()
        dispatch(askForPassword())
      } else if (!outcome.failure) {
        set({ code: '' })
        setAsksForCode(true)
      }
      return problemOf(outcome, 'code')
    },
  })

  // The code that led here can't be used anew.
  useUnfinished(!!recovery)

  if (!recovery) return null
  return (
    <AccountScreen title={asksForCode ? 'Enter Verification Code' : 'Change Password'} account={recovery.email}>
      {asksForCode && (
        <>
          <CodeField length={codeLength} {...form.field('code')} onSubmit={form.submit} />
          <ResendCode resend={() => resendRecoveryCode(recovery.email)} />
        </>
      )}
      <NewPasswordFields
        password={form.field('password')}
        confirmation={form.field('confirmation')}
        onSubmit={form.submit}
      />
      <AppButton label="Change Password" busy={form.isBusy} onPress={form.submit} />
    </AccountScreen>
  )
}
