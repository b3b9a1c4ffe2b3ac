import { shownDate, type DateFieldProps } from './dateFieldProps'
import { PickerField } from './PickerField'
import { useDatePicker } from './useDatePicker'

/** A field for a date, a time or both. */
export function DateField(props: DateFieldProps) {
  const { mode, label, value, pattern, error } = props
  const { open, picker } = useDatePicker(props)
  return (
    <>
      <PickerField
        label={label}
        value={shownDate(mode, value, pattern)}
        icon={mode === 'time' ? 'clock' : 'calendar'}
        error={error}
        onPress={open}
      />
      {picker}
    </>
  )
}
