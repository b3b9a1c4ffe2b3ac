import { StyleSheet } from 'react-native'
import { colors, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  value: number
  onChange: (count: number) => void
  /** The most that can be chosen. */
  stock: number
}

/** A count between one and the stock. */
export function QuantityStepper({ value, onChange, stock }: Props) {
  if (stock === 0) {
    return (
      <Text variant="title" color="error">
        Out of Stock
      </Text>
    )
  }
  const count = Math.min(value, stock)

  const button = (icon: 'minus' | 'plus', label: string, next: number) => {
    const isAtEnd = next < 1 || next > stock
    return (
      <Touch label={label} disabled={isAtEnd} onPress={() => onChange(next)} style={styles.button}>
        <Icon name={icon} size={18} color={isAtEnd ? 'idle' : 'action'} />
      </Touch>
    )
  }

  return (
    <Row role="group" aria-label="Quantity" radius="field" style={styles.frame}>
      {button('minus', 'One less', count - 1)}
      <Text variant="heading" align="center" aria-live="polite" style={styles.count}>
        {count}
      </Text>
      {button('plus', 'One more', count + 1)}
    </Row>
  )
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderColor: colors.border },
  button: { width: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' },
  count: { minWidth: touchSize, fontVariant: ['tabular-nums'] },
})
