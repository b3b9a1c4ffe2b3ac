import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { useState } from 'react'
import { Platform } from 'react-native'
import { BottomSheet } from '../overlays/BottomSheet'
import { keptDate, momentOf, type DateFieldProps } from './dateFieldProps'

type Props = Pick<DateFieldProps, 'mode' | 'label' | 'value' | 'min' | 'max' | 'minuteStep' | 'onChange'>

/** The phone's own way to choose a date, a time or both. Draw `picker` beside what opens it. */
export function useDatePicker({ mode, label, value, min, max, minuteStep, onChange }: Props) {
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
    openAndroidPicker(mode === 'time' ? 'time' : 'date', start)
  }

  /** Android has no picker for both, so the time follows the date. Its clock knows no earliest time. */
  const openAndroidPicker = (step: 'date' | 'time', start: Date) =>
    DateTimePickerAndroid.open({
      mode: step,
      value: start,
      ...limits,
      ...(minuteStep && { display: 'spinner', minuteInterval: minuteStep }),
      onChange: ({ type }, picked) => {
        if (type !== 'set' || !picked) return
        if (mode !== 'datetime') return onChange(keptDate(mode, picked))
        if (step === 'date') return openAndroidPicker('time', picked)
        const { minimumDate: earliest = picked } = limits
        onChange(keptDate(mode, picked < earliest ? earliest : picked))
      },
    })

  const confirm = () => {
    if (wheels) onChange(keptDate(mode, wheels))
    setOpen(false)
  }

  return {
    open,
    picker: wheels && (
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
    ),
  }
}
