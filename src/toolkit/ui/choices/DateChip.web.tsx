import { useState, type CSSProperties } from 'react'
import { View } from 'react-native'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Chip } from './Chip'
import type { DateChipProps } from './dateChipProps'

/** A choice among others that asks for its day: "Select Date". The browser's own field lies over it, unseen. */
export function DateChip({ label, value, onChange }: DateChipProps) {
  const [isFocused, setFocused] = useState(false)
  return (
    <View>
      <div aria-hidden inert>
        <Chip kind="option" label={value || label} chosen={!!value} />
      </div>
      <input
        type="date"
        aria-label={label}
        value={value}
        onClick={(event) => event.currentTarget.showPicker()}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        onChange={({ target }) => target.value && onChange(target.value)}
        style={{ ...field, outline: isFocused ? `2px solid ${colors.action}` : 0 }}
      />
    </View>
  )
}

const field: CSSProperties = {
  position: 'absolute',
  inset: 0,
  boxSizing: 'border-box',
  width: '100%',
  border: 0,
  borderRadius: radii.field,
  background: 'none',
  color: 'transparent',
  cursor: 'pointer',
}
