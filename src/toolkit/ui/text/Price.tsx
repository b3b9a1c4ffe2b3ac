import type { TextVariant } from '@/toolkit/theme/tokens'
import { Row } from '../layout/Box'
import { Text } from './Text'

interface Props {
  /** As it is shown, without the currency: "38.00". */
  amount: number | string
  /** What it cost before. */
  old?: number | string | null
  /** What one saves, in words: "36% off". */
  saving?: string
  variant?: Extract<TextVariant, 'display' | 'header' | 'heading' | 'title'>
}

const tabular = { fontVariant: ['tabular-nums' as const] }

export const Price = ({ amount, old, saving, variant = 'heading' }: Props) => (
  <Row wrap gap={8}>
    <Text variant={variant} weight="bold" style={tabular}>{`$ ${amount}`}</Text>
    {old ? (
      <Text color="placeholder" style={[tabular, { textDecorationLine: 'line-through' }]}>{`$ ${old}`}</Text>
    ) : null}
    {saving ? (
      <Text color="good" weight="semiBold">
        {saving}
      </Text>
    ) : null}
  </Row>
)
