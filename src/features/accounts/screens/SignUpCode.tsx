import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { AccountScreen } from '../components/AccountScreen'
import { CodeEntry, codeLength } from '../components/CodeEntry'
import { ResendCode } from '../components/ResendCode'
import { register } from '../logIn'
import { sendOtp } from '../requests'
import { useSecret } from '../secrets'

/** Creates the account with the code that was sent by e-mail. */
export default function SignUpCode({ navigation, route }: ScreenProps<'otpScreen'>) {
  const dispatch = useAppDispatch()
  const signUp = useSecret('signUp', 'signupScreen')
  const [code, setCode] = useState('')

  const [verify, isBusy] = useSubmit(async (otp: string) => {
    if (!signUp) return
    const { ok, failure } = await dispatch(register({ ...signUp, otp }, navigation, route.params))
    // Without an answer, the code may still be right, so it stays in the field.
    if (!ok && !failure) setCode('')
  })

  const resend = async () => {
    const { ok, message } = await dispatch(sendOtp({ email: signUp?.email ?? '' }))
    if (!ok) return
    setCode('')
    toast(message)
  }

  if (!signUp) return null
  return (
    <AccountScreen title="Please check your email" intro={`We’ve sent a code to ${signUp.email}.`}>
      <CodeEntry value={code} onChange={setCode} onComplete={verify} />
      <AppButton label="Verify Now" busy={isBusy} disabled={code.length < codeLength} onPress={() => verify(code)} />
      <ResendCode resend={resend} />
    </AccountScreen>
  )
}
