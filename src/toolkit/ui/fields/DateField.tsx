import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { useState } from 'react'
import { Platform } from 'react-native'
import { BottomSheet } from '../overlays/BottomSheet'
import { keptDate, momentOf, shownDate, type DateFieldProps } from './dateFieldProps'
import { PickerField } from './PickerField'

/** A field for a date or a time. */
export function DateField(props: DateFieldProps) {
  const { mode, label, placeholder, value, pattern, min, max, minuteStep, error, onChange } = props
  /** The value of the iOS picker wheels while they are open. */
  const [wheels, setWheels] = useState<Date | null>(null)
  const [isOpen, setOpen] = useState(false)

  const limits = {
    minimumDate: min ? momentOf(mode, min).toDate() : undefined,
    maximumDate: max ? momentOf(mode, max).toDate() : undefined,
  }

  const open = () => {
    const start = momentOf(mode, value).toDate()
    if (Platform.OS === 'ios') {
      setWheels(start)
      return setOpen(true)
    }
    DateTimePickerAndroid.open({
      mode,
      value: start,
      ...limits,
      ...(minuteStep && { display: 'spinner', minuteInterval: minuteStep }),
      onChange: ({ type }, picked) => type === 'set' && picked && onChange(keptDate(mode, picked)),
    })
  }

  const confirm = () => {
    if (wheels) onChange(keptDate(mode, wheels))
    setOpen(false)
  }

  return (
    <>
      <PickerField
        label={label}
        placeholder={placeholder}
        value={shownDate(mode, value, pattern)}
        icon={mode === 'date' ? 'calendar' : 'clock'}
        error={error}
        onPress={open}
      />
      {wheels && (
        <BottomSheet
          visible={isOpen}
          onClose={() => setOpen(false)}
          title={label}
          action={{ label: 'Done', onPress: confirm }}
        >
          <DateTimePicker
            mode={mode}
            display="spinner"
            value={wheels}
            minuteInterval={minuteStep}
            {...limits}
            onChange={(_, picked) => picked && setWheels(picked)}
          />
        </BottomSheet>
      )}
    </>
  )
}
