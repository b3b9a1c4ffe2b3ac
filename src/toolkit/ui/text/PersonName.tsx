import { type TextVariant } from '@/toolkit/theme/tokens'
import { Row } from '../layout/Box'
import { Icon } from './Icon'
import { Text } from './Text'

interface Props {
  name: string
  verified?: boolean
  premium?: boolean
  variant?: TextVariant
}

export const PersonName = ({ name, verified, premium, variant = 'title' }: Props) => (
  <Row gap={4} style={{ flexShrink: 1 }}>
    <Text variant={variant} lines={1} style={{ flexShrink: 1 }}>
      {name}
    </Text>
    {verified && <Icon name="circle-check" filled size={16} color="action" label="Verified" />}
    {premium && (
      <Row justify="center" radius="full" ground="text" style={{ width: 18, height: 18 }}>
        <Icon name="crown" filled size={12} color="star" label="Premium" />
      </Row>
    )}
  </Row>
)
