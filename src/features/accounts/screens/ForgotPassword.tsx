import { StackActions } from '@react-navigation/native'
import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { AccountScreen } from '../components/AccountScreen'
import { EmailField } from '../components/EmailField'
import { forgotPassword } from '../requests'
import { emailRules } from '../rules'

export default function ForgotPassword({ navigation }: ScreenProps<'forgetPassword'>) {
  const dispatch = useAppDispatch()
  const [email, setEmail] = useState('')

  const [askForCode, isBusy] = useSubmit(async () => {
    const problem = firstFailing(emailRules(email))
    if (problem) return toast(problem)
    const { ok, data } = await dispatch(forgotPassword({ email }))
    const user_id = ok && data?.user_id
    if (user_id) navigation.dispatch(StackActions.replace('forgetPasswordOTP', { email, user_id }))
  })

  return (
    <AccountScreen title="Forgot Password" intro="Enter your email below to receive your Verification Code">
      <EmailField
        label="Email"
        placeholder="Enter your Email Address..."
        value={email}
        onChange={setEmail}
        onSubmit={askForCode}
      />
      <AppButton label="Continue" busy={isBusy} onPress={askForCode} />
    </AccountScreen>
  )
}
