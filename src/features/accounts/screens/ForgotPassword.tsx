import { StackActions } from '@react-navigation/native'
import type { ScreenProps } from '@/navigation/routes'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { AccountScreen } from '../components/AccountScreen'
import { forgotPassword } from '../login/requests'
import { emailRules } from '../rules'

export default function ForgotPassword({ navigation }: ScreenProps<'forgetPassword'>) {
  const form = useForm({
    initial: { email: '' },
    rules: ({ email }) => emailRules(email),
    send: async ({ email }) => {
      const outcome = await forgotPassword({ email })
      const user_id = outcome.ok && outcome.data?.user_id
      if (!user_id) return problemOf(outcome, 'email')
      return { next: () => navigation.dispatch(StackActions.replace('forgetPasswordOTP', { email, user_id })) }
    },
  })

  return (
    <AccountScreen title="Forgot Password" intro="Enter your email below to receive your Verification Code">
      <EmailField
        label="Email"
        placeholder="Enter your Email Address..."
        {...form.field('email')}
        onSubmit={form.submit}
      />
      <AppButton label="Continue" busy={form.isBusy} onPress={form.submit} />
    </AccountScreen>
  )
}
