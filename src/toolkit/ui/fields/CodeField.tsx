import { useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import { isAtDesk } from '@/platform/atDesk'
import { plainNumerals } from '@/toolkit/rules/plainNumerals'
import { colors } from '@/toolkit/theme/tokens'
import { Column, Row } from '../layout/Box'
import { Text } from '../text/Text'
import { Field, type FieldNotes } from './Field'

interface Props extends FieldNotes {
  length: number
  /** The digits entered so far. */
  value: string
  onChange: (code: string) => void
  /** Called when the last digit has been entered. */
  onSubmit?: () => void
  autoFocus?: boolean
}

const cellSize = 70
const gap = 12

/** Takes a one-time code. An invisible text field covers the cells, so that pasting and autofill work. */
export function CodeField({ length, value, onChange, onSubmit, autoFocus, error, help }: Props) {
  const [isFocused, setFocused] = useState(false)
  const current = isFocused ? Math.min(value.length, length - 1) : undefined

  const type = (text: string) => {
    const code = plainNumerals(text).replace(/\D/g, '').slice(0, length)
    if (code === value) return
    onChange(code)
    if (code.length === length) onSubmit?.()
  }

  return (
    <Column style={[styles.place, { maxWidth: length * (cellSize + gap) - gap }]}>
      <Field error={error} help={help}>
        {(control) => (
          <View>
            <Row gap={gap} aria-hidden>
              {Array.from({ length }, (_, index) => (
                <Row
                  key={index}
                  fill
                  justify="center"
                  ground="surface"
                  style={[
                    styles.cell,
                    { borderColor: colors[error ? 'error' : index === current ? 'action' : 'border'] },
                  ]}
                >
                  <Text style={styles.digit}>{value[index]}</Text>
                </Row>
              ))}
            </Row>
            <TextInput
              {...control}
              accessibilityLabel="Code"
              autoFocus={autoFocus}
              caretHidden
              keyboardType="number-pad"
              inputMode="numeric"
              autoComplete="one-time-code"
              // Only a keyboard on the screen has to go.
              blurOnSubmit={isAtDesk() ? false : undefined}
              value={value}
              onChangeText={type}
              onFocus={() => setFocused(true)}
              onBlur={() => setFocused(false)}
              style={styles.field}
            />
          </View>
        )}
      </Field>
    </Column>
  )
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', width: '100%', marginBottom: 8 },
  cell: { height: cellSize, borderBottomWidth: 2 },
  digit: { fontSize: 30, lineHeight: 40 },
  // Phones ignore touches on views with an opacity of 0.
  field: { ...StyleSheet.absoluteFill, opacity: 0.02, color: 'transparent', outlineWidth: 0, outlineStyle: 'solid' },
})
