import { useState } from 'react'
import { PickerField } from './PickerField'
import { isSameValue, PickerSheet, type PickerItem, type PickerValue } from './PickerSheet'

interface Props<Value extends PickerValue> {
  label: string
  value: PickerValue
  items: PickerItem<Value>[]
  /** Shown while nothing is chosen. */
  placeholder?: string
  hideLabel?: boolean
  /** Heading of the sheet; the field's label where it is left out. */
  title?: string
  error?: string
  /** Asked at each tap; the sheet opens only when it says true. */
  canOpen?: () => boolean
  onSelect: (value: Value) => void
}

/** A field whose value comes from a list. */
export function PickerListField<Value extends PickerValue>(props: Props<Value>) {
  const { label, value, items, placeholder, hideLabel, title = label, error, canOpen, onSelect } = props
  const [open, setOpen] = useState(false)

  const matches = items.filter((item) => isSameValue(item.value, value))
  const match = matches.length === 1 ? matches[0] : undefined
  return (
    <>
      <PickerField
        label={label}
        value={match?.value ? match.label : ''}
        placeholder={placeholder}
        hideLabel={hideLabel}
        error={error}
        onPress={() => setOpen(!canOpen || canOpen())}
      />
      <PickerSheet
        visible={open}
        title={title}
        items={items}
        value={value}
        onSelect={onSelect}
        onClose={() => setOpen(false)}
      />
    </>
  )
}
