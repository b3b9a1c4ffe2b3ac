import { StackActions } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { CodeField } from '@/toolkit/ui/fields/CodeField'
import { AccountScreen } from '../components/AccountScreen'
import { ResendCode } from '../components/ResendCode'
import { forgotPassword, resendRecoveryCode } from '../login/requests'
import { secrets } from '../login/secrets'
import { codeLength, codeRules } from '../rules'

/** Takes the code for a forgotten password. The server checks it later, together with the new password. */
export default function RecoveryCode({ navigation, route }: ScreenProps<'forgetPasswordOTP'>) {
  const { email, user_id: known } = route.params
  const [user_id, setUserId] = useState(known)

  useEffect(() => {
    if (!known) void forgotPassword({ email }).then(({ data }) => setUserId(data?.user_id))
  }, [email, known])

  const resend = async () => {
    const recovery = await resendRecoveryCode(email)
    if (recovery) setUserId(recovery.user_id)
  }

  const form = useForm({
    initial: { code: '' },
    rules: ({ code }) => codeRules(code),
    send: ({ code }, set) => {
      if (!user_id) {
        set({ code: '' })
        return { field: 'code', message: 'Please resend OTP.' }
      }
      secrets.recovery = { email, user_id, otp: code }
      navigation.dispatch(StackActions.replace('resetpassword'))
    },
  })

  return (
    <AccountScreen title="Enter Verification Code" intro={`We’ve sent a code to ${email}.`}>
      <CodeField autoFocus length={codeLength} {...form.field('code')} onSubmit={form.submit} />
      <ResendCode resend={resend} />
    </AccountScreen>
  )
}
