import { StackActions } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { updateUserData } from '@/core/session/userSlice'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Text } from '@/toolkit/ui/text/Text'
import { CodeEntry, codeLength } from '../components/CodeEntry'
import { editEmailOtp, editProfile } from '../requests'

const askForCode = (email: string) => editEmailOtp({ email })

/** Changes the e-mail address of an account, using the code that was sent to the new address. */
export default function NewEmailCode({ navigation, route }: ScreenProps<'EditEmailOTP'>) {
  const { email, name, isCodeSent = false } = route.params
  const dispatch = useAppDispatch()
  const [code, setCode] = useState('')

  const [sendCode, isSending] = useSubmit(() => dispatch(askForCode(email)))

  const [change, isChanging] = useSubmit(async (otp: string) => {
    const { ok, data, failure } = await dispatch(editProfile({ email, first_name: name, otp }))
    // Without an answer, the code may still be right, so it stays in the field.
    if (failure) return
    if (!ok || !data) return setCode('')
    dispatch(updateUserData(data))
    // Also closes the profile editor, where the change was started.
    navigation.dispatch(StackActions.pop(2))
  })

  useEffect(() => {
    if (!isCodeSent) void dispatch(askForCode(email))
  }, [dispatch, email, isCodeSent])

  return (
    <Column fill>
      <HeaderBar title="OTP" />
      <KeyboardPage gap={24}>
        <Column gap={8} align="center" padY={8}>
          <Text variant="heading">Enter Code Received</Text>
          <Text color="secondary" align="center">{`One time password is sent to\nyour ${email}.`}</Text>
        </Column>
        <CodeEntry hint="-" value={code} onChange={setCode} onComplete={change} />
        <AppButton
          label="Verify Now"
          busy={isChanging}
          disabled={code.length < codeLength}
          onPress={() => change(code)}
        />
        <AppButton kind="text" label="Resend OTP" busy={isSending} onPress={sendCode} />
      </KeyboardPage>
    </Column>
  )
}
