import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Text } from '@/toolkit/ui/text/Text'
import { AccountScreen } from '../components/AccountScreen'
import { CodeEntry, codeLength } from '../components/CodeEntry'
import { NewPasswordFields } from '../components/NewPasswordFields'
import { ResendCode } from '../components/ResendCode'
import { logOut } from '../logOut'
import { resendRecoveryCode, resetPassword } from '../requests'
import { newPasswordRules } from '../rules'
import { useSecret } from '../secrets'

/**
 * Sets a new password with a code from an e-mail. The server checks both together, so a wrong code can be corrected here
 * without typing the password again. Users who arrive without a code, for example through a link, must request one first.
 */
export default function ResetPassword({ navigation }: ScreenProps<'resetpassword'>) {
  const dispatch = useAppDispatch()
  const recovery = useSecret('recovery', 'forgetPassword')
  const [newPassword, setNewPassword] = useState({ password: '', confirmation: '' })
  const [code, setCode] = useState(recovery?.otp ?? '')
  const [refusal, setRefusal] = useState('')

  const [reset, isBusy] = useSubmit(async (otp: string) => {
    const { password, confirmation } = newPassword
    const problem = firstFailing([
      ...newPasswordRules(password, confirmation),
      [otp.length === codeLength, 'Enter Verification Code'],
    ])
    if (problem) return toast(problem)
    const request = resetPassword({ user_id: recovery?.user_id ?? '', new_password: password, otp })
    const { ok, message, failure } = await dispatch(request)
    if (ok) {
      toast('Password reset successfully.')
      dispatch(logOut())
      navigation.navigate('userLoginScreen')
    } else if (!failure) {
      setCode('')
      setRefusal(message)
    }
  })

  if (!recovery) return null
  return (
    <AccountScreen
      title={refusal ? 'Enter Verification Code' : 'Change Password'}
      intro={
        refusal && (
          <Text color="error" role="alert">
            {refusal}
          </Text>
        )
      }
      account={recovery.email}
    >
      {refusal !== '' && (
        <>
          <CodeEntry value={code} onChange={setCode} onComplete={reset} />
          <ResendCode resend={() => dispatch(resendRecoveryCode(recovery.email))} />
        </>
      )}
      <NewPasswordFields value={newPassword} onChange={setNewPassword} onSubmit={() => reset(code)} />
      <AppButton label="Change Password" busy={isBusy} onPress={() => reset(code)} />
    </AccountScreen>
  )
}
