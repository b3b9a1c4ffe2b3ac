import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

const audiences = [
  { label: 'Everyone', membersOnly: false, width: 2 },
  { label: 'Only Community', membersOnly: true, width: 3 },
]

interface Props {
  /** For the members of its communities only. */
  value: boolean
  onChange: (membersOnly: boolean) => void
}

export const AudienceSwitch = ({ value, onChange }: Props) => (
  <Row
    role="radiogroup"
    aria-label="Who sees it"
    radius="full"
    style={{ padding: 3, borderWidth: 1, borderColor: colors.hairline }}
  >
    {audiences.map(({ label, membersOnly, width }) => {
      const isChosen = membersOnly === value
      return (
        <Touch
          key={label}
          accessibilityRole="radio"
          aria-checked={isChosen}
          label={label}
          onPress={() => onChange(membersOnly)}
          hitSlop={{ top: 2, bottom: 2 }}
          style={{
            flex: width,
            height: 40,
            justifyContent: 'center',
            borderRadius: radii.full,
            backgroundColor: isChosen ? colors.action : undefined,
          }}
        >
          <Text variant="title" weight="bold" align="center" color={isChosen ? 'white' : 'secondary'} lines={1}>
            {label}
          </Text>
        </Touch>
      )
    })}
  </Row>
)
