import { useRef, useState, type CSSProperties, type Ref, type SyntheticEvent } from 'react'
import { isAtDesk } from '@/platform/atDesk'
import { colors, fonts } from '@/toolkit/theme/tokens'
import type { Control } from '../keyboard/useReveal'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { shownDate, typedDate, type DateFieldProps } from './dateFieldProps'
import { Field } from './Field'
import { FieldBox } from './FieldBox'

/** A field for a date, a time or both. The browser's own field lies over it, and is seen while one types into it. */
export function DateField(props: DateFieldProps) {
  const { mode, label, pattern, min, max, minuteStep, onChange, onRefuse, onSubmit } = props
  const [isFocused, setFocused] = useState(false)
  /** What was typed beyond the limits, or only in part. It stays in sight, while the form goes without a date. */
  const [refused, setRefused] = useState(noDate)
  const value = props.value || refused.value
  const error = props.value ? props.error : withReason(props.error, refused.reason)
  const [before, setBefore] = useState({ value, earliest: '' })
  const isTyped = isFocused || (!value && refused.reason !== '')
  const ours = { opacity: isTyped ? 0 : 1 }
  const input = useRef<HTMLInputElement>(null)
  // At times only the year is wrong.
  const withYear = mode === 'datetime' ? 'ddd, MMM D, YYYY [at] h:mm A' : pattern
  const earliest = min && toBrowser(mode, min)
  const latest = max ? toBrowser(mode, max) : mode === 'time' ? undefined : toBrowser(mode, farthest)

  /** Firefox forgets it on the way out of a field whose date has just lost a part. */
  const lacksPart = useRef(false)
  const notePart = ({ currentTarget }: SyntheticEvent<HTMLInputElement>) =>
    void (lacksPart.current = currentTarget.validity.badInput)

  const begin = () => {
    setFocused(true)
    // Now is often the earliest, and moves on meanwhile.
    setBefore({ value: props.value, earliest: earliest ?? '' })
  }
  const refuse = (date: typeof noDate) => {
    setRefused(date)
    onRefuse?.(date.reason)
  }
  /** The browser's calendar keeps to the limits, but its keys don't. */
  const end = () => {
    setFocused(false)
    if (!value) refuse(lacksPart.current ? { value, reason: unfinished[mode] } : noDate)
    if (!props.value || value === before.value) return
    const read = typedDate(toBrowser(mode, value), before.earliest, latest)
    const typed = fromBrowser(mode, read)
    const limit = read < before.earliest ? min : latest && read > latest ? max : undefined
    if (limit) {
      const side = limit === min ? 'later' : 'earlier'
      refuse({ value: typed, reason: `Please select ${shownDate(mode, limit, withYear)} or ${side}.` })
      onChange('')
    } else if (typed !== value) onChange(typed)
  }

  return (
    <Field ref={input as Ref<Control>} error={error}>
      {({ accessibilityHint: _, ...control }) => (
        <FieldBox
          label={label}
          error={error}
          focused={isFocused}
          raised={isTyped || !!value}
          right={
            // Covers the browser's own icon, which lies lower, and does the same.
            <div
              onMouseDown={(event) => event.preventDefault()}
              onClick={() => {
                input.current?.focus()
                if (!isFocused) begin()
                input.current?.showPicker()
              }}
              style={{ ...icon, ...ours, pointerEvents: isAtDesk() ? 'auto' : 'none' }}
            >
              <Icon name={mode === 'time' ? 'clock' : 'calendar'} size={18} color="placeholder" />
            </div>
          }
        >
          <Text aria-hidden lines={1} style={[{ marginTop: 26 }, ours]}>
            {shownDate(mode, value, props.value ? pattern : withYear)}
          </Text>
          <input
            {...control}
            type={mode === 'datetime' ? 'datetime-local' : mode}
            aria-label={label}
            value={toBrowser(mode, value)}
            min={earliest}
            max={latest}
            step={minuteStep && minuteStep * 60}
            // A click would begin in the part beneath it, which nobody sees yet.
            onMouseDown={(event) => {
              if (isTyped || !isAtDesk()) return
              event.preventDefault()
              event.currentTarget.focus()
            }}
            onFocus={begin}
            // Safari tells React of no focus that comes from a click beside the digits.
            onClick={() => isFocused || begin()}
            onBlur={end}
            onKeyDown={({ key, currentTarget }) => {
              if (key !== 'Enter' || !onSubmit) return
              // Its date is read as one leaves it.
              currentTarget.blur()
              onSubmit()
            }}
            onKeyUp={notePart}
            onChange={(event) => {
              notePart(event)
              refuse(noDate)
              onChange(fromBrowser(mode, event.target.value))
            }}
            style={{ ...field, opacity: isTyped ? 1 : 0 }}
          />
        </FieldBox>
      )}
    </Field>
  )
}

/** A form that asks for the date still calls for its field, and the field knows better what is wrong. */
const withReason = (error: DateFieldProps['error'], reason: string) =>
  error && reason && typeof error === 'object' ? { message: reason } : reason || error

const noDate = { value: '', reason: '' }

/** The browser tells nothing of a date that lacks a part, such as AM or PM. */
const unfinished = {
  date: 'Please enter the whole date.',
  time: 'Please enter the whole time.',
  datetime: 'Please enter both date and time.',
}

/** Without a limit a year has up to six digits, so the time that is typed after it would end up in it. */
const farthest = '9999-12-31 23:59'

const lengths = { date: 'YYYY-MM-DD'.length, time: 'HH:mm'.length, datetime: 'YYYY-MM-DD HH:mm'.length }

/** Browsers write a T between date and time, and leave the seconds out. */
const toBrowser = (mode: DateFieldProps['mode'], value: string) => value.slice(0, lengths[mode]).replace(' ', 'T')

const fromBrowser = (mode: DateFieldProps['mode'], value: string) =>
  value && mode === 'datetime' ? `${value.replace('T', ' ')}:00` : value

const icon: CSSProperties = {
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  alignSelf: 'stretch',
  cursor: 'pointer',
}

/** Reaches over our icon, so that the browser's own appears in its place. */
const field: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: 'calc(100% + 26px)',
  boxSizing: 'border-box',
  padding: '16px 0 0',
  border: 0,
  outline: 0,
  // Safari greys what nobody has entered yet, and takes a ground without a colour for black.
  background: '#ffffff00',
  color: colors.text,
  font: `14px ${fonts.regular}`,
  cursor: 'pointer',
}
