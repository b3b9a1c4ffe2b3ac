import { colors, radii, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import type { ChoiceProps } from '../choices/choice'
import { Text } from '../text/Text'
import { Row } from './Box'

/** A few tabs that share the page's width. */
export const TabRow = <Value extends string>({ items, value: chosen, onChange }: ChoiceProps<Value>) => (
  <Row role="tablist" padX={16}>
    {items.map(({ label, value }) => {
      const isChosen = value === chosen
      return (
        <Touch
          key={value}
          accessibilityRole="tab"
          aria-selected={isChosen}
          label={label}
          onPress={() => onChange(value)}
          style={{ flex: 1, height: touchSize, justifyContent: 'center' }}
        >
          <Row
            justify="center"
            style={{ height: 32, borderRadius: radii.field, backgroundColor: isChosen ? colors.action : undefined }}
          >
            <Text variant="note" weight="semiBold" color={isChosen ? 'white' : 'text'} lines={1}>
              {label}
            </Text>
          </Row>
        </Touch>
      )
    })}
  </Row>
)
