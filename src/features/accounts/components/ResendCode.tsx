import { AppButton } from '@/toolkit/components/AppButton'
import { Column } from '@/toolkit/components/Box'
import { Text } from '@/toolkit/components/Text'

export const ResendCode = ({ busy, onPress }: { busy: boolean; onPress: () => void }) => (
  <Column align="center">
    <Text>{"Dind't you receive any OTP?"}</Text>
    <AppButton kind="text" title="RESEND NEW OTP" busy={busy} onPress={onPress} />
  </Column>
)
