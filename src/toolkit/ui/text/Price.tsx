import type { TextStyle } from 'react-native'
import type { TextVariant } from '@/toolkit/theme/tokens'
import { Text } from './Text'

interface Props {
  /** As it is shown, without the currency: "38.00". */
  amount: number | string
  variant?: Extract<TextVariant, 'display' | 'header' | 'heading' | 'title'>
}

const tabular: TextStyle = { fontVariant: ['tabular-nums'] }

export const Price = ({ amount, variant = 'heading' }: Props) => (
  <Text variant={variant} weight="bold" style={tabular}>{`$ ${amount}`}</Text>
)
