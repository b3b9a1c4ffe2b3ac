import { useRef, useState, type CSSProperties } from 'react'
import { View } from 'react-native'
import { colors } from '../theme'
import { shownDate, type DatePickerProps } from './datePickerProps'
import { FieldBox } from './FieldBox'
import { Icon } from './Icon'
import { Text } from './Text'

/** A field for a date or a time. The browser's own field lies over it unseen and opens its picker. */
export function DatePicker(props: DatePickerProps) {
  const { mode, label, placeholder, value, min, max, minuteStep, error, onChange } = props
  const input = useRef<HTMLInputElement>(null)
  const [isFocused, setFocused] = useState(false)

  return (
    <View>
      <FieldBox
        label={label}
        placeholder={placeholder}
        error={error}
        isFocused={isFocused}
        isRaised={!!value}
        right={<Icon name={mode === 'date' ? 'calendar' : 'clock'} size={18} color={colors.placeholder} />}
      >
        <Text
          lines={1}
          color={value ? 'text' : 'placeholder'}
          style={{ marginTop: placeholder === undefined ? 26 : 14 }}
        >
          {shownDate(mode, value) || placeholder}
        </Text>
      </FieldBox>
      <input
        ref={input}
        type={mode}
        aria-label={label}
        value={value.slice(0, mode === 'time' ? 5 : 10)}
        min={min}
        max={max}
        step={minuteStep && minuteStep * 60}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        onClick={() => input.current?.showPicker()}
        onChange={(event) => onChange(event.target.value)}
        style={unseen}
      />
    </View>
  )
}

const unseen: CSSProperties = { position: 'absolute', inset: 0, width: '100%', opacity: 0, cursor: 'pointer' }
