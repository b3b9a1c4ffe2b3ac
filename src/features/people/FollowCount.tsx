import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  count: number
  label: string
  /** Opens the list of these people. */
  onPress: () => void
}

/** How many people follow somebody, or are followed by them. */
export function FollowCount({ count, label, onPress }: Props) {
  const shown = count.toLocaleString('en-US')
  return (
    <Touch label={`${shown} ${label}`} onPress={onPress}>
      <Column align="center">
        <Text variant="header" style={{ fontVariant: ['tabular-nums'] }}>
          {shown}
        </Text>
        <Text variant="note" color="secondary">
          {label}
        </Text>
      </Column>
    </Touch>
  )
}
