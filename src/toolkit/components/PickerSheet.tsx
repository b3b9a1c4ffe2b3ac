import { useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import { colors, radii } from '../theme'
import { BottomSheet } from './BottomSheet'
import { Text } from './Text'
import { Touch } from './Touch'

export type PickerValue = string | number | null | undefined

export interface PickerItem<Value extends PickerValue = PickerValue> {
  label: string
  value: Value
}

/** Records hold as text what a list may hold as a number. */
export const isSameValue = (one: PickerValue, other: PickerValue) => String(one ?? '') === String(other ?? '')

interface Props<Value extends PickerValue> {
  visible: boolean
  title: string
  items: PickerItem<Value>[]
  value: PickerValue
  /** Told once the sheet is gone. */
  onSelect: (value: Value) => void
  onClose: () => void
}

const rowHeight = 44

/** One choice out of a list. */
export function PickerSheet<Value extends PickerValue>({
  visible,
  title,
  items,
  value,
  onSelect,
  onClose,
}: Props<Value>) {
  const [picked, setPicked] = useState<PickerItem<Value> | null>(null)

  const pick = (item: PickerItem<Value>) => {
    setPicked(item)
    onClose()
  }
  const finish = () => {
    setPicked(null)
    if (picked) onSelect(picked.value)
  }

  const chosen = items.findIndex((item) => isSameValue(item.value, value))
  return (
    <BottomSheet
      visible={visible}
      onClose={onClose}
      onClosed={finish}
      title={title}
      action={{ label: 'Done' }}
      height={400}
    >
      <FlatList
        data={items}
        keyExtractor={(_, index) => String(index)}
        getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
        initialScrollIndex={Math.max(0, chosen - 2)}
        renderItem={({ item, index }) => {
          const isChosen = index === chosen
          return (
            <Touch onPress={() => pick(item)} aria-selected={isChosen} style={[styles.row, isChosen && styles.chosen]}>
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
  row: { height: rowHeight, justifyContent: 'center', paddingHorizontal: 12, borderRadius: radii.field },
  chosen: { backgroundColor: colors.action },
})
