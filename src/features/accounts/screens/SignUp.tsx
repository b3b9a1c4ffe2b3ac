import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { ValidateInputTextNumberSpace } from '@/toolkit/rules/validators'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { AccountScreen } from '../components/AccountScreen'
import { EmailField } from '../components/EmailField'
import { LineWithText } from '../components/LineWithText'
import { PasswordField } from '../components/PasswordField'
import { SocialButtons } from '../components/SocialButtons'
import { TermsCheckbox } from '../components/TermsCheckbox'
import { sendOtp, verifyEmail } from '../requests'
import { signUpRules } from '../rules'
import { secrets } from '../secrets'

/** Collects the details of a new account. `SignUpCode` creates it. */
export default function SignUp({ navigation, route }: ScreenProps<'signupScreen'>) {
  const dispatch = useAppDispatch()
  const [name, setName] = useState('')
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [isAgree, setAgree] = useState(false)

  const [signUp, isBusy] = useSubmit(async () => {
    const problem = firstFailing(signUpRules({ name, email, password, isAgree }))
    if (problem) return toast(problem)
    const { ok: isTaken, failure } = await dispatch(verifyEmail({ email }))
    if (isTaken) return toast('Email already registered. Please continue with login.')
    if (failure) return
    const { ok, message } = await dispatch(sendOtp({ email }))
    if (!ok) return
    toast(message)
    secrets.signUp = { name, email, password }
    navigation.navigate('otpScreen', route.params)
  })

  return (
    <AccountScreen title="Sign Up" onClose={() => navigation.navigate('BottomTabs')}>
      <TextField
        label="Username"
        placeholder="Enter your Username"
        autoComplete="name"
        filter={ValidateInputTextNumberSpace}
        value={name}
        onChange={setName}
        onSubmit={signUp}
      />
      <EmailField
        label="Email"
        placeholder="Enter your Email Address"
        value={email}
        onChange={setEmail}
        onSubmit={signUp}
      />
      <PasswordField
        isNew
        label="Password"
        placeholder="Enter your Password..."
        value={password}
        onChange={setPassword}
        onSubmit={signUp}
      />
      <TermsCheckbox
        text="By signing up you agree to Vicinora's"
        privacyTitle="Privacy policy"
        value={isAgree}
        onChange={setAgree}
      />
      <AppButton label="Sign Up" busy={isBusy} onPress={signUp} />
      <LineWithText text="Or Login with" />
      <SocialButtons short after={route.params} />
      <Row justify="center">
        <Text>Already have an account?</Text>
        <AppButton kind="text" label="Login!" onPress={() => navigation.navigate('userLoginScreen', route.params)} />
      </Row>
    </AccountScreen>
  )
}
