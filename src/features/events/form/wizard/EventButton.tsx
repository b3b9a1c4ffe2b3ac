import { radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  text: string
  subText: string
  isSelected?: boolean
  onPress: () => void
}

/** One of two ways to go on. */
export const EventButton = ({ text, subText, isSelected, onPress }: Props) => (
  <Touch label={`${text}, ${subText}`} aria-pressed={isSelected} onPress={onPress} style={{ borderRadius: radii.card }}>
    <Card ground={isSelected ? 'action' : 'surface'} pad={16}>
      <Row gap={12}>
        <Column fill>
          <Text variant="heading" color={isSelected ? 'white' : 'text'}>
            {text}
          </Text>
          <Text color={isSelected ? 'white' : 'secondary'}>{subText}</Text>
        </Column>
        <Icon name="arrow-right" size={20} color={isSelected ? 'white' : 'text'} />
      </Row>
    </Card>
  </Touch>
)
