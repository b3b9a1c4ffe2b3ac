import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  resend: () => Promise<unknown>
  label?: string
}

export function ResendCode({ resend, label = 'RESEND NEW OTP' }: Props) {
  const [press, isBusy] = useSubmit(resend)
  return (
    <Column align="center">
      <Text>{"Didn't you receive any OTP?"}</Text>
      <AppButton kind="text" label={label} busy={isBusy} onPress={press} />
    </Column>
  )
}
