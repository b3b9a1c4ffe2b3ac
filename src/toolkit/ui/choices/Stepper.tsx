import { StyleSheet } from 'react-native'
import { colors, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'

interface Props {
  /** What is being counted, for screen readers. */
  label: string
  value: number
  onChange: (count: number) => void
  least?: number
  most?: number
}

/** A count between two bounds. By default it begins with one, and has no end. */
export function Stepper({ label, value, onChange, least = 1, most = Infinity }: Props) {
  const count = Math.min(value, most)

  const button = (icon: 'minus' | 'plus', name: string, next: number) => {
    const isAtEnd = next < least || next > most
    return (
      <Touch label={name} disabled={isAtEnd} onPress={() => onChange(next)} style={styles.button}>
        <Icon name={icon} size={18} color={isAtEnd ? 'idle' : 'action'} />
      </Touch>
    )
  }

  return (
    <Row role="group" aria-label={label} radius="field" style={styles.frame}>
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
