import { useState, type CSSProperties } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Chip } from './Chip'
import type { DateChipProps } from './dateChipProps'

/** A choice among others that asks for its day: "Select Date". The browser's own field lies over it, unseen. */
export function DateChip({ label, value, onChange }: DateChipProps) {
  const [isFocused, setFocused] = useState(false)
  return (
    <View style={isFocused && styles.focused}>
      <div aria-hidden inert>
        <Chip kind="option" label={value || label} chosen={!!value} />
      </div>
      <input
        type="date"
        aria-label={label}
        value={value}
        // A fifth digit of the year would be taken otherwise.
        max="9999-12-31"
        onClick={(event) => event.currentTarget.showPicker()}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        // A year that is still being typed begins with zeros.
        onChange={({ target }) => /^[1-9]/.test(target.value) && onChange(target.value)}
        style={field}
      />
    </View>
  )
}

const field: CSSProperties = { position: 'absolute', inset: 0, width: '100%', opacity: 0, cursor: 'pointer' }

const styles = StyleSheet.create({
  focused: { borderRadius: radii.field, outlineStyle: 'solid', outlineWidth: 2, outlineColor: colors.action },
})
