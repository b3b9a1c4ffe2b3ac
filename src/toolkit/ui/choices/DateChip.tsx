import { useDatePicker } from '../fields/useDatePicker'
import { Chip } from './Chip'
import type { DateChipProps } from './dateChipProps'

/** A choice among others that asks for its day: "Select Date". Once chosen, it shows that day. */
export function DateChip({ label, value, onChange }: DateChipProps) {
  const { open, picker } = useDatePicker({ mode: 'date', label, value, onChange })
  return (
    <>
      <Chip kind="option" label={value || label} chosen={!!value} onPress={open} />
      {picker}
    </>
  )
}
