import { StackActions } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { AccountScreen } from '../components/AccountScreen'
import { CodeEntry } from '../components/CodeEntry'
import { ResendCode } from '../components/ResendCode'
import { forgotPassword, resendRecoveryCode } from '../requests'
import { secrets } from '../secrets'

/** Takes the code for a forgotten password. The server checks it later, together with the new password. */
export default function RecoveryCode({ navigation, route }: ScreenProps<'forgetPasswordOTP'>) {
  const { email, user_id: known } = route.params
  const dispatch = useAppDispatch()
  const [code, setCode] = useState('')
  const [user_id, setUserId] = useState(known)

  useEffect(() => {
    if (!known) void dispatch(forgotPassword({ email })).then(({ data }) => setUserId(data?.user_id))
  }, [dispatch, email, known])

  const resend = async () => {
    const recovery = await dispatch(resendRecoveryCode(email))
    if (recovery) setUserId(recovery.user_id)
  }

  const proceed = (otp: string) => {
    setCode('')
    if (!user_id) return toast('Please resend OTP.')
    secrets.recovery = { email, user_id, otp }
    navigation.dispatch(StackActions.replace('resetpassword'))
  }

  return (
    <AccountScreen
      title="Enter Verification Code"
      intro={`We are automatically detecting an SMS\nsent to your email \n${email}.`}
    >
      <CodeEntry value={code} onChange={setCode} onComplete={proceed} />
      <ResendCode resend={resend} />
    </AccountScreen>
  )
}
