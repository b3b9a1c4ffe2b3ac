import { useState } from 'react'
import type { Choice } from '../choices/choice'
import { isSameValue, SelectSheet, type SelectValue } from '../choices/SelectSheet'
import type { FieldBoxProps } from './FieldBox'
import { PickerField } from './PickerField'

interface Props<Value extends SelectValue> extends Omit<FieldBoxProps, 'right'> {
  value: SelectValue
  items: readonly Choice<Value>[]
  onChange: (value: Value) => void
  /** Heading of the sheet; where it is left out, the field's label without its star. */
  title?: string
  /** What the field reads, where that isn't the label of the chosen item. */
  text?: string
  /** Called at each tap; the sheet opens only if it returns true. */
  canOpen?: () => boolean
}

/** A field whose value comes from a list. */
export function SelectField<Value extends SelectValue>(props: Props<Value>) {
  const { value, items, onChange, title = props.label.replace('*', ''), text, canOpen, ...box } = props
  const [isOpen, setOpen] = useState(false)

  const matches = items.filter((item) => isSameValue(item.value, value))
  const match = matches.length === 1 ? matches[0] : undefined
  return (
    <>
      <PickerField
        {...box}
        value={text ?? (match?.value ? match.label : '')}
        onPress={() => setOpen(!canOpen || canOpen())}
      />
      <SelectSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={title}
        items={items}
        value={value}
        onChange={onChange}
      />
    </>
  )
}
