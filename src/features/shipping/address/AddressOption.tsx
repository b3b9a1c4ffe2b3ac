import { colors, radii, type Color } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Text } from '@/toolkit/ui/text/Text'
import { addressLineOf } from '../rules/addresses'
import type { ShippoAddressRecord } from '../types'

interface Props {
  title: string
  record: ShippoAddressRecord | null
  border: Color
  isChosen: boolean
  onPress: () => void
}

/** One of the two ways to write an address. */
export function AddressOption({ title, record, border, isChosen, onPress }: Props) {
  const ink = isChosen ? 'white' : 'text'
  return (
    <Touch
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={{
        gap: 4,
        padding: 12,
        borderWidth: 1,
        borderRadius: radii.field,
        borderColor: colors[isChosen ? 'action' : border],
        backgroundColor: colors[isChosen ? 'action' : 'surface'],
      }}
    >
      <Text variant="title" color={ink}>
        {title}
      </Text>
      {record && <Text color={ink}>{addressLineOf(record)}</Text>}
    </Touch>
  )
}
