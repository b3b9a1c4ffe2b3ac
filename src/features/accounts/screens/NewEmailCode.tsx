import { useEffect } from 'react'
import { refreshUser } from '@/core/session/refreshUser'
import { updateUserData } from '@/core/session/userSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { Text } from '@/toolkit/ui/text/Text'
import { AccountScreen } from '../components/AccountScreen'
import { CodeEntry } from '../components/CodeEntry'
import { ResendCode } from '../components/ResendCode'
import { useCodeForm } from '../components/useCodeForm'
import { editEmailOtp, editProfile } from '../requests'

/** Changes the e-mail address of an account, using the code that was sent to the new address. */
export default function NewEmailCode({ route }: ScreenProps<'EditEmailOTP'>) {
  const { email, isCodeSent = false } = route.params
  const dispatch = useAppDispatch()
  const sendCode = () => editEmailOtp({ email })

  const changeAddress = async (otp: string) => {
    // The name goes with it, and may have been changed on another device.
    const latest = await dispatch(refreshUser())
    if (!latest.ok || !latest.data) return latest
    const outcome = await editProfile({ email, first_name: latest.data.first_name, otp })
    if (outcome.ok && outcome.data) dispatch(updateUserData(outcome.data))
    return outcome
  }
  // Also closes the profile editor, where the change was started, unless something else was typed there.
  const form = useCodeForm(changeAddress, RootNavigation.popToTabs)

  useEffect(() => {
    if (!isCodeSent) void editEmailOtp({ email })
  }, [email, isCodeSent])

  const intro = (
    <>
      <Text weight="semiBold">Enter Code Received</Text>
      {`\nOne time password is sent to your ${email}.`}
    </>
  )
  return (
    <AccountScreen title="OTP" intro={intro}>
      <CodeEntry {...form} />
      <ResendCode label="Resend OTP" resend={sendCode} />
    </AccountScreen>
  )
}
