import { colors, radii, touchSize } from '../theme'
import { Row } from './Box'
import type { TabsProps } from './TabStrip'
import { Text } from './Text'
import { Touch } from './Touch'

/** A few tabs that share the width of the page. */
export const TabRow = <Key extends string>({ tabs, value, onChange }: TabsProps<Key>) => (
  <Row role="tablist" padX={16}>
    {tabs.map(({ key, label }) => {
      const isChosen = key === value
      return (
        <Touch
          key={key}
          accessibilityRole="tab"
          aria-selected={isChosen}
          label={label}
          onPress={() => onChange(key)}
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
