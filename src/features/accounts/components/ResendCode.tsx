import { useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import { holdScreen } from '@/toolkit/back/unfinished'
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
  // Whoever looks for the code in their mail may open a link there, and comes back to enter it.
  const { key } = useRoute()
  useEffect(() => holdScreen(key), [key])
  return (
    <Column align="center">
      <Text align="center">{"Didn't you receive any OTP?"}</Text>
      <AppButton kind="text" label={label} busy={isBusy} onPress={press} />
    </Column>
  )
}
