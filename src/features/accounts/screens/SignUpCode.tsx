import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useUnfinished } from '@/toolkit/back/unfinished'
import { AccountScreen } from '../components/AccountScreen'
import { CodeEntry } from '../components/CodeEntry'
import { ResendCode } from '../components/ResendCode'
import { useCodeForm } from '../components/useCodeForm'
import { register, type NewAccount } from '../login/logIn'
import { sendOtp } from '../login/requests'
import { useSecret } from '../login/secrets'

/** Creates the account with the code that was sent by e-mail. */
export default function SignUpCode(_: ScreenProps<'otpScreen'>) {
  const signUp = useSecret('signUp', 'signupScreen')
  return signUp && <CodeForm signUp={signUp} />
}

function CodeForm({ signUp }: { signUp: NewAccount }) {
  const dispatch = useAppDispatch()
  // Whoever looks for the code in their mail may follow a link there.
  useUnfinished(true)
  const form = useCodeForm((otp) => dispatch(register({ ...signUp, otp })))

  const resend = async () => {
    const { ok, message } = await sendOtp({ email: signUp.email })
    if (!ok) return
    form.set({ code: '' })
    toast(message)
  }

  return (
    <AccountScreen title="Please check your email" intro={`We’ve sent a code to ${signUp.email}.`}>
      <CodeEntry {...form} />
      <ResendCode resend={resend} />
    </AccountScreen>
  )
}
