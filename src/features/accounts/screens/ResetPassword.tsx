import { useState } from 'react'
import { useAppDispatch } from '@/core/hooks'
import { toast } from '@/core/overlays'
import type { ScreenProps } from '@/navigation/routes'
import { AppButton } from '@/toolkit/components/AppButton'
import { Text } from '@/toolkit/components/Text'
import { firstFailing } from '@/toolkit/firstFailing'
import { useSubmit } from '@/toolkit/useSubmit'
import { AccountScreen } from '../components/AccountScreen'
import { CodeEntry, codeLength } from '../components/CodeEntry'
import { PasswordField } from '../components/PasswordField'
import { ResendCode } from '../components/ResendCode'
import { logOut } from '../logOut'
import { resendRecoveryCode, resetPassword, sendForm } from '../requests'
import { newPasswordRules } from '../rules'
import { useSecret } from '../secrets'

const wentWrong = 'Something went wrong while resetting password.'

/**
 * Takes the new password. Only now does the server see the code: when it refuses it, people type another one right
 * here and keep their new password. Whoever comes without a code, by a link for example, first asks for one.
 */
export default function ResetPassword({ navigation }: ScreenProps<'resetpassword'>) {
  const dispatch = useAppDispatch()
  const recovery = useSecret('recovery', 'forgetPassword')
  const [newPassword, setNewPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')
  const [code, setCode] = useState(recovery?.otp ?? '')
  const [refusal, setRefusal] = useState('')

  const [reset, isBusy] = useSubmit(async (otp: string) => {
    const problem = firstFailing([
      ...newPasswordRules(newPassword, confirmPassword),
      [otp.length === codeLength, 'Enter Verification Code'],
    ])
    if (problem) return toast(problem)
    const request = resetPassword({ user_id: recovery?.user_id, new_password: newPassword, otp })
    const { ok, message, failure } = await dispatch(sendForm(request, wentWrong))
    if (ok) {
      toast('Passwor reset successfully.')
      dispatch(logOut())
      navigation.navigate('userLoginScreen')
    } else if (!failure) {
      setCode('')
      setRefusal(message || wentWrong)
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
        onSubmit={() => reset(code)}
      />
      <AppButton title="Change Password" busy={isBusy} onPress={() => reset(code)} />
    </AccountScreen>
  )
}
