import { useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

export const codeLength = 4

interface Props {
  /** The digits entered so far. */
  value: string
  onChange: (code: string) => void
  /** Called when the last digit has been entered. */
  onComplete: (code: string) => void
  /** Shown in empty cells. */
  hint?: string
}

/** Takes a one-time code. An invisible text field covers the cells, so that pasting and autofill work. */
export function CodeEntry({ value, onChange, onComplete, hint }: Props) {
  const [isFocused, setFocused] = useState(false)

  const type = (text: string) => {
    const code = text.replace(/\D/g, '').slice(0, codeLength)
    if (code === value) return
    onChange(code)
    if (code.length === codeLength) onComplete(code)
  }

  return (
    <View style={{ alignSelf: 'center', marginBottom: 8 }}>
      <Row gap={12} aria-hidden>
        {Array.from({ length: codeLength }, (_, index) => (
          <Row
            key={index}
            justify="center"
            ground="surface"
            style={[styles.cell, isFocused && index === Math.min(value.length, codeLength - 1) && styles.current]}
          >
            <Text style={styles.digit} color={value[index] ? 'text' : 'placeholder'}>
              {value[index] ?? hint}
            </Text>
          </Row>
        ))}
      </Row>
      <TextInput
        accessibilityLabel="Code"
        autoFocus
        caretHidden
        keyboardType="number-pad"
        inputMode="numeric"
        autoComplete="one-time-code"
        value={value}
        onChangeText={type}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.field}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  cell: { width: 70, height: 70, borderBottomWidth: 2, borderColor: colors.border },
  current: { borderColor: colors.action },
  digit: { fontSize: 30, lineHeight: 40 },
  // Phones ignore touches on views with an opacity of 0.
  field: { ...StyleSheet.absoluteFill, opacity: 0.02, color: 'transparent', outlineWidth: 0, outlineStyle: 'solid' },
})
