import { colors } from '@/toolkit/theme/tokens'
import { Text } from '../text/Text'
import { Row } from './Box'

export interface LabelValueProps {
  label: string
  value: string | number
  /** Marks the line as the total of those above. */
  total?: boolean
  /** Makes the value stand out. A tag is green, for good news. */
  look?: 'bold' | 'tag'
}

export function LabelValue({ label, value, total, look }: LabelValueProps) {
  // An amount, a day or a number stays on one line, and its label gives way.
  const isWhole = total || String(value).length <= 12
  return (
    <Row
      gap={16}
      justify="between"
      padY={total ? 8 : 0}
      style={
        total ? { minHeight: 44, marginTop: 6, borderTopWidth: 1, borderColor: colors.hairline } : { minHeight: 28 }
      }
    >
      <Text
        variant={total ? 'heading' : 'body'}
        color={total ? 'text' : 'secondary'}
        style={isWhole && { flexShrink: 1 }}
      >
        {label}
      </Text>
      {look === 'tag' ? (
        <Row ground="good" radius="field" padX={8} padY={2}>
          <Text variant="note" weight="semiBold" color="white">
            {value}
          </Text>
        </Row>
      ) : (
        <Text
          variant={total ? 'heading' : 'body'}
          weight={look}
          align="right"
          style={{ flexShrink: isWhole ? 0 : 1, fontVariant: ['tabular-nums'] }}
        >
          {value}
        </Text>
      )}
    </Row>
  )
}
