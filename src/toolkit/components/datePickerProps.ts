import dayjs from 'dayjs'

/** Dates are texts like 2026-07-05 and times like 14:30, as the server takes them; "" while nothing is chosen. */
export interface DatePickerProps {
  mode: 'date' | 'time'
  label: string
  /** With one, the label stands above the field. */
  placeholder?: string
  value: string
  min?: string
  max?: string
  /** Minutes between the times that can be chosen. */
  minuteStep?: 15 | 30
  error?: string | null
  onChange: (value: string) => void
}

const patterns = {
  date: { kept: 'YYYY-MM-DD', shown: 'dddd MMM DD, YYYY' },
  time: { kept: 'HH:mm', shown: 'hh:mm A' },
}

/** The moment that a chosen date or time stands for: a time is one of today. */
export const momentOf = (mode: DatePickerProps['mode'], value: string) =>
  dayjs(value && mode === 'time' ? `${dayjs().format('YYYY-MM-DD')}T${value}` : value || undefined)

export const keptDate = (mode: DatePickerProps['mode'], moment: Date) => dayjs(moment).format(patterns[mode].kept)

/** Friday Jul 05, 2024, or 02:30 PM. */
export const shownDate = (mode: DatePickerProps['mode'], value: string) =>
  value && momentOf(mode, value).format(patterns[mode].shown)
