import { colors } from '@/toolkit/theme/tokens'
import { Text } from '../text/Text'
import { Row } from './Box'

interface Props {
  label: string
  value: string | number
  /** Marks the line as the total of those above. */
  total?: boolean
}

export const LabelValue = ({ label, value, total }: Props) => (
  <Row
    gap={16}
    justify="between"
    style={total ? { minHeight: 44, marginTop: 6, borderTopWidth: 1, borderColor: colors.hairline } : { minHeight: 28 }}
  >
    <Text variant={total ? 'heading' : 'body'} color={total ? 'text' : 'secondary'}>
      {label}
    </Text>
    <Text variant={total ? 'heading' : 'body'} align="right" style={{ flexShrink: 1, fontVariant: ['tabular-nums'] }}>
      {value}
    </Text>
  </Row>
)
