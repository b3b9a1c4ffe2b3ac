import dayjs from 'dayjs'
import { today } from '@/toolkit/rules/dates'
import type { FieldError } from './Field'

/**
 * Dates are texts like 2026-07-05, times like 14:30 and both together like 2026-07-05 14:30:00, as the server takes them;
 * "" while nothing is chosen.
 */
export interface DateFieldProps {
  mode: 'date' | 'time' | 'datetime'
  label: string
  value: string
  /** How the value is written, where that isn't the usual way. */
  pattern?: string
  min?: string
  max?: string
  /** Minutes between the times that can be chosen. */
  minuteStep?: 15 | 30
  error?: FieldError | null
  onChange: (value: string) => void
  /** Hears why what was typed doesn't count, or "". For a date that may be left out: without it, a form would go on. */
  onRefuse?: (reason: string) => void
  /** What Enter does in a browser. */
  onSubmit?: () => void
}

const patterns = {
  date: { kept: 'YYYY-MM-DD', shown: 'dddd MMM DD, YYYY' },
  time: { kept: 'HH:mm', shown: 'hh:mm A' },
  datetime: { kept: 'YYYY-MM-DD HH:mm:ss', shown: 'ddd, MMM D [at] h:mm A' },
}

/** The moment that a date or time stands for; a time means today. */
export const momentOf = (mode: DateFieldProps['mode'], value: string) =>
  dayjs(value && mode === 'time' ? `${today()}T${value}` : value || undefined)

/**
 * The value, or now, as a phone's picker shows it: within the limits and on one of the steps. Its wheels tell only of what is
 * turned, so what they stand at is worked out here.
 */
export function pickable({ mode, value, min, max, minuteStep }: Omit<DateFieldProps, 'label' | 'onChange'>): Date {
  const wanted = momentOf(mode, value)
  const step = minuteStep ?? 1
  const onStep = wanted.minute(Math.ceil(wanted.minute() / step) * step)
  const earliest = min && momentOf(mode, min)
  const latest = max && momentOf(mode, max)
  if (earliest && onStep.isBefore(earliest)) return earliest.toDate()
  return (latest && onStep.isAfter(latest) ? latest : onStep).toDate()
}

/**
 * A date that was typed, in a browser's form, once its field is left. Two digits are a year of this century or, where only
 * that lies within the limits, of the last.
 */
export function typedDate(typed: string, earliest = '', latest = '9999-12-31T23:59'): string {
  if (!/^00\d\d-/.test(typed)) return typed
  const [thisCentury, last] = [`20${typed.slice(2)}`, `19${typed.slice(2)}`]
  const isWithin = (date: string) => date >= earliest && date <= latest
  return !isWithin(thisCentury) && isWithin(last) ? last : thisCentury
}

export const keptDate = (mode: DateFieldProps['mode'], moment: Date) => dayjs(moment).format(patterns[mode].kept)

/** Friday Jul 05, 2024, or 02:30 PM, or Fri, Jul 5 at 2:30 PM. */
export const shownDate = (mode: DateFieldProps['mode'], value: string, pattern = patterns[mode].shown) =>
  value && momentOf(mode, value).format(pattern)
