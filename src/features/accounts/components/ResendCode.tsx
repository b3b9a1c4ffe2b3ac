import { AppButton } from '@/toolkit/components/AppButton'
import { Column } from '@/toolkit/components/Box'
import { Text } from '@/toolkit/components/Text'
import { useSubmit } from '@/toolkit/useSubmit'

export function ResendCode({ resend }: { resend: () => Promise<unknown> }) {
  const [press, isBusy] = useSubmit(resend)
  return (
    <Column align="center">
      <Text>{"Dind't you receive any OTP?"}</Text>
      <AppButton kind="text" label="RESEND NEW OTP" busy={isBusy} onPress={press} />
    </Column>
  )
}
