import { StackActions } from '@react-navigation/native'
import { configVicinora } from '@/core/config'
import { toast } from '@/core/signals/overlays'
import { useIsPaused } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { useUnfinished } from '@/toolkit/back/unfinished'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { asTyped, ValidateInputTextNumberSpace } from '@/toolkit/rules/validators'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Row } from '@/toolkit/ui/layout/Box'
import { LineWithText } from '@/toolkit/ui/layout/LineWithText'
import { Text } from '@/toolkit/ui/text/Text'
import { AccountScreen } from '../components/AccountScreen'
import { PasswordField } from '../components/PasswordField'
import { SocialButtons } from '../components/SocialButtons'
import { TermsCheckbox } from '../components/TermsCheckbox'
import { sendOtp, verifyEmail } from '../login/requests'
import { secrets } from '../login/secrets'
import { signUpRules } from '../rules'

/** Collects the details of a new account. `SignUpCode` creates it. */
export default function SignUp({ navigation }: ScreenProps<'signupScreen'>) {
  const form = useForm({
    initial: { name: '', email: '', password: '', isAgree: false },
    rules: signUpRules,
    send: async ({ name, email, password }) => {
      const taken = await verifyEmail({ email })
      if (taken.ok) return { field: 'email', message: 'Email already registered. Please continue with login.' }
      if (taken.failure) return taken
      const mailed = await sendOtp({ email })
      if (!mailed.ok) return problemOf(mailed, 'email')
      toast(mailed.message, { type: 'success' })
      return {
        next: () => {
          secrets.signUp = { name, email, password }
          // Another sign-up may wait below for the code of another address.
          navigation.dispatch(StackActions.push('otpScreen'))
        },
      }
    },
  })

  useUnfinished(form.hasChanged)

  // Where a login has ended, only the login itself is a way out.
  const isPaused = useIsPaused()
  const leave = () => {
    // No tab opens above what has been typed here.
    navigation.goBack()
    if (!isPaused) RootNavigation.navigate(configVicinora.feed ? 'FeedPage' : 'BottomTabs')
  }

  return (
    <AccountScreen title="Sign Up" onClose={leave}>
      <TextField
        label="Username"
        placeholder="Enter your Username"
        autoComplete="name"
        filter={asTyped(ValidateInputTextNumberSpace)}
        {...form.field('name')}
        onSubmit={form.submit}
      />
      <EmailField
        label="Email"
        placeholder="Enter your Email Address"
        {...form.field('email')}
        onSubmit={form.submit}
      />
      <PasswordField
        isNew
        label="Password"
        placeholder="Enter your Password..."
        {...form.field('password')}
        onSubmit={form.submit}
      />
      <TermsCheckbox
        text="By signing up you agree to Vicinora's"
        privacyTitle="Privacy policy"
        {...form.field('isAgree')}
        onSubmit={form.submit}
      />
      <AppButton label="Sign Up" busy={form.isBusy} onPress={form.submit} />
      <LineWithText text="Or Login with" />
      <SocialButtons short />
      <Row justify="center" wrap>
        <Text align="center">Already have an account?</Text>
        <AppButton kind="text" label="Login!" onPress={() => navigation.navigate('userLoginScreen')} />
      </Row>
    </AccountScreen>
  )
}
