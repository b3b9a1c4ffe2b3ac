import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

export function ResendCode({ resend }: { resend: () => Promise<unknown> }) {
  const [press, isBusy] = useSubmit(resend)
  return (
    <Column align="center">
      <Text>{"Didn't you receive any OTP?"}</Text>
      <AppButton kind="text" label="RESEND NEW OTP" busy={isBusy} onPress={press} />
    </Column>
  )
}
