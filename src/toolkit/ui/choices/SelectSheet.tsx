import { FlatList, StyleSheet } from 'react-native'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { BottomSheet } from '../overlays/BottomSheet'
import type { OverlayProps } from '../overlays/Overlay'
import { useSheetEnd } from '../overlays/SheetScroll'
import { useCloseThen } from '../overlays/useCloseThen'
import { Text } from '../text/Text'
import type { Choice } from './choice'

export type SelectValue = string | number | null | undefined

/** Records may hold a value as text where the list has a number. */
export const isSameValue = (one: SelectValue, other: SelectValue) => String(one ?? '') === String(other ?? '')

interface Props<Value extends SelectValue> extends Pick<OverlayProps, 'visible' | 'onClose'> {
  title: string
  items: readonly Choice<Value>[]
  value: SelectValue
  /** Called once the sheet has closed. */
  onChange: (value: Value) => void
}

const rowHeight = 44
/** A longer list scrolls, and shows so with half of its next row. */
const rowsInSight = 7

/** One choice out of a list. */
export function SelectSheet<Value extends SelectValue>(props: Props<Value>) {
  const { visible, onClose, title, items, value, onChange } = props
  const { closeThen, onClosed } = useCloseThen(onClose)
  const end = useSheetEnd()
  const chosen = items.findIndex((item) => isSameValue(item.value, value))
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed} title={title} action={{ label: 'Done' }}>
      <FlatList
        role="radiogroup"
        aria-label={title}
        data={items}
        style={[items.length > rowsInSight && styles.longList, { marginBottom: -end }]}
        contentContainerStyle={{ paddingBottom: end }}
        keyExtractor={(_, index) => String(index)}
        getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
        initialScrollIndex={items.length > rowsInSight ? Math.max(0, chosen - 2) : 0}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item, index }) => {
          const isChosen = index === chosen
          return (
            <Touch
              onPress={() => closeThen(() => onChange(item.value))}
              accessibilityRole="radio"
              aria-checked={isChosen}
              style={[styles.row, isChosen && styles.chosen]}
            >
              <Text lines={1} color={isChosen ? 'white' : 'text'} weight={isChosen ? 'semiBold' : 'regular'}>
                {item.label}
              </Text>
            </Touch>
          )
        }}
      />
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  longList: { maxHeight: (rowsInSight + 0.5) * rowHeight },
  row: { height: rowHeight, justifyContent: 'center', paddingHorizontal: 12, borderRadius: radii.field },
  chosen: { backgroundColor: colors.action },
})
