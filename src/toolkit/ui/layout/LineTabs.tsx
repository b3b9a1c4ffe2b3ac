import { StyleSheet, View } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import type { Choice, ChoiceProps } from '../choices/choice'
import { Text } from '../text/Text'
import { Row } from './Box'

interface Props<Value extends string> extends ChoiceProps<Value> {
  /** `line` is the width of the line under a label. */
  items: readonly (Choice<Value> & { line: number })[]
}

/** Tabs at the end of a header. A line under its label marks the chosen one. */
export const LineTabs = <Value extends string>({ items, value: chosen, onChange }: Props<Value>) => (
  <Row fill role="tablist" align="stretch" style={styles.row}>
    {items.map(({ label, value, line }) => {
      const isChosen = value === chosen
      return (
        <Touch
          key={value}
          accessibilityRole="tab"
          aria-selected={isChosen}
          hitSlop={{ top: 4, bottom: 4 }}
          onPress={() => onChange(value)}
          style={styles.tab}
        >
          <Text variant="title" color={isChosen ? 'text' : 'placeholder'} lines={1}>
            {label}
          </Text>
          {isChosen && <View style={[styles.line, { width: line }]} />}
        </Touch>
      )
    })}
  </Row>
)

const styles = StyleSheet.create({
  row: { flexBasis: 'auto', height: 36 },
  // Each is as wide as its label needs, and they share the rest.
  tab: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', bottom: -1, height: 2, backgroundColor: colors.action },
})
