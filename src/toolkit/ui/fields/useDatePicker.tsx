import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { useState } from 'react'
import { Platform } from 'react-native'
import { BottomSheet } from '../overlays/BottomSheet'
import { keptDate, momentOf, pickable, type DateFieldProps } from './dateFieldProps'

type Props = Pick<DateFieldProps, 'mode' | 'label' | 'value' | 'min' | 'max' | 'minuteStep' | 'onChange'>

/** The phone's own way to choose a date, a time or both. Draw `picker` beside what opens it. */
export function useDatePicker(props: Props) {
  const { mode, label, min, max, minuteStep, onChange } = props
  /** The value of the iOS picker wheels while they are open. */
  const [wheels, setWheels] = useState<Date | null>(null)
  const [isOpen, setOpen] = useState(false)

  const limits = {
    // Android goes back no further than to 1970 where it knows a latest day only.
    minimumDate: min ? momentOf(mode, min).toDate() : new Date(1900, 0),
    maximumDate: max ? momentOf(mode, max).toDate() : undefined,
  }

  const take = (picked: Date) => onChange(keptDate(mode, pickable({ ...props, value: keptDate(mode, picked) })))

  const open = () => {
    const start = pickable(props)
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
      onValueChange: (_, picked) => {
        if (mode === 'datetime' && step === 'date') openAndroidPicker('time', picked)
        else take(picked)
      },
    })

  const confirm = () => {
    if (wheels) take(wheels)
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
          onValueChange={(_, picked) => setWheels(picked)}
          style={{ alignSelf: 'center' }}
        />
      </BottomSheet>
    ),
  }
}
