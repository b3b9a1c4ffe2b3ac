import { useAppDispatch } from '@/core/store/hooks'
import { usePreloadedHelp } from '@/features/help/usePreloadedHelp'
import type { ScreenProps } from '@/navigation/routes'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LineWithText } from '@/toolkit/ui/layout/LineWithText'
import { Text } from '@/toolkit/ui/text/Text'
import { AccountScreen } from '../components/AccountScreen'
import { PasswordField } from '../components/PasswordField'
import { SocialButtons } from '../components/SocialButtons'
import { TermsCheckbox } from '../components/TermsCheckbox'
import { logInByEmail } from '../login/logIn'
import { loginRules } from '../rules'

export default function EmailLogin({ navigation }: ScreenProps<'userLoginScreen'>) {
  const dispatch = useAppDispatch()

  usePreloadedHelp()

  const form = useForm({
    initial: { email: '', password: '', isAgree: false },
    rules: loginRules,
    send: async ({ email, password }) => problemOf(await dispatch(logInByEmail(email, password)), 'password'),
  })

  return (
    <AccountScreen title="Welcome to Vicinora">
      <EmailField
        label="Email address"
        placeholder="Enter your Email Address"
        autoComplete="username"
        {...form.field('email')}
        onSubmit={form.submit}
      />
      <Column>
        <PasswordField
          label="Password"
          placeholder="Enter your Password"
          {...form.field('password')}
          onSubmit={form.submit}
        />
        <Row justify="end">
          <AppButton kind="text" label="Forgot Password ?" onPress={() => navigation.navigate('forgetPassword')} />
        </Row>
      </Column>
      <TermsCheckbox
        text="By logging in, you agree to our"
        privacyTitle="Privacy Policy"
        {...form.field('isAgree')}
        onSubmit={form.submit}
      />
      <AppButton label="Log In" busy={form.isBusy} onPress={form.submit} />
      <LineWithText text="Or Login with" />
      <SocialButtons short />
      <Row justify="center" wrap>
        <Text>Don’t have an account?</Text>
        <AppButton kind="text" label="Sign up" onPress={() => navigation.navigate('signupScreen')} />
      </Row>
    </AccountScreen>
  )
}
