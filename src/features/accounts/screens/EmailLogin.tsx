import { useEffect, useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { preloadHelpList } from '@/features/help/helpSlice'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { AccountScreen } from '../components/AccountScreen'
import { EmailField } from '../components/EmailField'
import { LineWithText } from '../components/LineWithText'
import { PasswordField } from '../components/PasswordField'
import { SocialButtons } from '../components/SocialButtons'
import { TermsCheckbox } from '../components/TermsCheckbox'
import { logInByEmail } from '../logIn'
import { loginRules } from '../rules'

export default function EmailLogin({ navigation, route }: ScreenProps<'userLoginScreen'>) {
  const dispatch = useAppDispatch()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [isAgree, setAgree] = useState(false)

  useEffect(() => void dispatch(preloadHelpList()), [dispatch])

  const [logIn, isBusy] = useSubmit(async () => {
    const problem = firstFailing(loginRules({ email, password, isAgree }))
    if (problem) toast(problem)
    else await dispatch(logInByEmail(email, password, navigation, route.params))
  })

  return (
    <AccountScreen title="Welcome to Vicinora">
      <EmailField
        label="Email address"
        placeholder="Enter your Email Address"
        autoComplete="username"
        value={email}
        onChange={setEmail}
        onSubmit={logIn}
      />
      <Column>
        <PasswordField
          label="Password"
          placeholder="Enter your Password"
          value={password}
          onChange={setPassword}
          onSubmit={logIn}
        />
        <Row justify="end">
          <AppButton kind="text" label="Forgot Password ?" onPress={() => navigation.navigate('forgetPassword')} />
        </Row>
      </Column>
      <TermsCheckbox
        text="By logging in, you agree to our"
        privacyTitle="Privacy Policy"
        value={isAgree}
        onChange={setAgree}
      />
      <AppButton label="Log In" busy={isBusy} onPress={logIn} />
      <LineWithText text="Or Login with" />
      <SocialButtons short after={route.params} />
      <Row justify="center">
        <Text>Don’t have an account?</Text>
        <AppButton kind="text" label="Sign up" onPress={() => navigation.navigate('signupScreen', route.params)} />
      </Row>
    </AccountScreen>
  )
}
