import { useEffect } from 'react'
import { updateUserData } from '@/core/session/userSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { CodeField } from '@/toolkit/ui/fields/CodeField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Text } from '@/toolkit/ui/text/Text'
import { useCodeForm } from '../components/useCodeForm'
import { editEmailOtp, editProfile } from '../requests'
import { codeLength } from '../rules'

/** Changes the e-mail address of an account, using the code that was sent to the new address. */
export default function NewEmailCode({ route }: ScreenProps<'EditEmailOTP'>) {
  const { email, name, isCodeSent = false } = route.params
  const dispatch = useAppDispatch()
  const [sendCode, isSending] = useSubmit(() => dispatch(editEmailOtp({ email })))

  const changeAddress = async (otp: string) => {
    const outcome = await dispatch(editProfile({ email, first_name: name, otp }))
    if (outcome.ok && outcome.data) dispatch(updateUserData(outcome.data))
    return outcome
  }
  // Also closes the profile editor, where the change was started, unless something else was typed there.
  const form = useCodeForm(changeAddress, RootNavigation.popToTabs)

  useEffect(() => {
    if (!isCodeSent) void dispatch(editEmailOtp({ email }))
  }, [dispatch, email, isCodeSent])

  return (
    <Column fill>
      <HeaderBar title="OTP" />
      <KeyboardPage gap={24}>
        <Column gap={8} align="center" padY={8}>
          <Text variant="heading">Enter Code Received</Text>
          <Text color="secondary" align="center">{`One time password is sent to\nyour ${email}.`}</Text>
        </Column>
        <CodeField autoFocus hint="-" length={codeLength} {...form.field('code')} onSubmit={form.submit} />
        <AppButton
          label="Verify Now"
          busy={form.isBusy}
          disabled={form.values.code.length < codeLength}
          onPress={form.submit}
        />
        <AppButton kind="text" label="Resend OTP" busy={isSending} onPress={sendCode} />
      </KeyboardPage>
    </Column>
  )
}
