import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { PhoneDigitsField } from '@/toolkit/ui/fields/PhoneField'
import { Column } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import { AccountScreen } from '../components/AccountScreen'
import { secrets, useSecret } from '../login/secrets'

/** Asks for a phone number before the sign-up code. The number isn't sent to the server. */
export default function SecureAccount({ navigation }: ScreenProps<'SecureAccScreen'>) {
  const signUp = useSecret('signUp', 'signupScreen')

  const form = useForm({
    initial: { mobile: '' },
    rules: ({ mobile }) => [
      [mobile !== '', 'Mobile number cannot be empty.', 'mobile'],
      [mobile.length === 10, 'Enter valid mobile number.', 'mobile'],
    ],
    send: () => {
      secrets.signUp = signUp
      navigation.navigate('otpScreen')
    },
  })

  return (
    <AccountScreen hidesTitle title="Phone number">
      <Column gap={16} align="center">
        <AppImage source={AppImages.secure} style={{ width: 144, height: 144, borderRadius: 72 }} />
        <Text align="center">Add a phone number to further secure your account. We’ll text you a code.</Text>
      </Column>
      <PhoneDigitsField label="Mobile" autoComplete="tel-national" {...form.field('mobile')} onSubmit={form.submit} />
      <Text variant="note" color="secondary" align="center">
        Your phone number will not be shared with others, message and data rates may apply.
      </Text>
      <AppButton label="Send OTP" onPress={form.submit} />
    </AccountScreen>
  )
}
