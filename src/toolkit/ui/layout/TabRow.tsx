import { StyleSheet } from 'react-native'
import { colors, edge, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import type { Choice, ChoiceProps } from '../choices/choice'
import { CountPill } from '../text/CountPill'
import { Text } from '../text/Text'
import { Row } from './Box'
import { useIsNarrow } from './useIsNarrow'

interface Props<Value extends string> extends ChoiceProps<Value> {
  items: readonly (Choice<Value> & { badge?: number })[]
}

/** A few tabs that share the page's width, as one control. */
export function TabRow<Value extends string>({ items, value: chosen, onChange }: Props<Value>) {
  const isTight = useIsNarrow() || items.length > 5
  return (
    <Row wrap role="tablist" ground="page" radius="card" style={{ marginHorizontal: edge }}>
      {items.map(({ label, value, badge = 0 }) => {
        const isChosen = value === chosen
        return (
          <Touch
            key={value}
            accessibilityRole="tab"
            aria-selected={isChosen}
            label={badge ? `${label}, ${badge} new` : label}
            onPress={() => onChange(value)}
            style={styles.tab}
          >
            <Row
              fill
              justify="center"
              gap={isTight ? 4 : 6}
              padX={isTight ? 2 : 4}
              radius="field"
              style={isChosen && styles.chosen}
            >
              <Text
                variant={isTight ? 'note' : 'title'}
                weight="semiBold"
                color={isChosen ? 'white' : 'secondary'}
                lines={1}
                style={{ flexShrink: 1 }}
              >
                {label}
              </Text>
              <CountPill count={badge} onBlue={isChosen} />
            </Row>
          </Touch>
        )
      })}
    </Row>
  )
}

const styles = StyleSheet.create({
  // Each is as wide as its label and count need, and they share the rest. With larger text, they take another line.
  tab: { flexGrow: 1, flexShrink: 1, height: touchSize, padding: 3 },
  chosen: { backgroundColor: colors.action },
})
