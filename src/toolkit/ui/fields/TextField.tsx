import { useState, type Ref } from 'react'
import { Platform, TextInput, type TextInputInstance, type TextInputProps } from 'react-native'
import { isAtDesk } from '@/platform/atDesk'
import { plainNumerals } from '@/toolkit/rules/plainNumerals'
import { colors, cursorColors, fonts, largestInRow, noOutline, textVariants } from '@/toolkit/theme/tokens'
import { IconButton } from '../buttons/IconButton'
import { autoCompleteOf, capitalsOf } from './autoComplete'
import { useAfterTyping } from '../keyboard/useAfterTyping'
import { Field } from './Field'
import { FieldBox, type FieldBoxProps } from './FieldBox'
import { keepCaret } from './keepCaret'
import { keepTyped } from './keepTyped'

export interface TextFieldProps
  extends
    FieldBoxProps,
    Omit<TextInputProps, 'style' | 'placeholder' | 'onChange' | 'onChangeText' | 'onSubmitEditing'> {
  value: string
  onChange: (text: string) => void
  /** Returns the part of the typed text to keep. */
  filter?: (text: string) => string
  /** Gives it the border of an error, where the message stands elsewhere. */
  marked?: boolean
  /** Hides the text, with an eye button to reveal it. */
  secure?: boolean
  /** Visible lines of a multiline field. */
  lines?: number
  onSubmit?: () => void
  ref?: Ref<TextInputInstance>
}

export function TextField({
  label,
  placeholder,
  hideLabel,
  error,
  help,
  prefix,
  left,
  right,
  value,
  onChange,
  filter,
  maxLength,
  marked,
  secure,
  multiline,
  lines = multiline ? 3 : 1,
  onSubmit,
  onFocus,
  onBlur,
  ref,
  ...input
}: TextFieldProps) {
  const [isFocused, setFocused] = useState(false)
  const [isShown, setShown] = useState(false)
  const submit = useAfterTyping(onSubmit)
  const hasLabelInside = placeholder === undefined
  // iOS makes up for the key that number pads lack with a bar of its own, which would stand under the Done bar.
  const hasReturnKey = !multiline && !/-pad$|^numeric$/.test(input.keyboardType ?? '')

  const type = (typed: string) => {
    const read = (text: string) => (/-pad$/.test(input.keyboardType ?? '') ? plainNumerals(text) : text)
    const kept = filter ? keepTyped(typed, value, (text) => filter(read(text)), maxLength) : read(typed)
    // A key that is left out is no change: the place of a zip code, say, would be looked up again.
    if (kept === typed || kept !== value) onChange(kept)
  }

  const eye = secure && (
    <IconButton
      icon={isShown ? 'eye-off' : 'eye'}
      label={isShown ? 'Hide password' : 'Show password'}
      color="placeholder"
      size={20}
      onPress={() => setShown(!isShown)}
    />
  )

  return (
    <Field error={error} help={help} ref={ref}>
      {(control) => (
        <FieldBox
          {...{ label, placeholder, hideLabel, error, marked, prefix, left, lines }}
          focused={isFocused}
          locked={input.readOnly}
          right={right ?? eye}
          raised={isFocused || value !== ''}
        >
          <TextInput
            accessibilityLabel={label}
            maxFontSizeMultiplier={largestInRow}
            {...control}
            placeholder={placeholder}
            placeholderTextColor={colors.placeholder}
            {...cursorColors}
            returnKeyType={Platform.OS === 'ios' && hasReturnKey ? 'done' : undefined}
            autoCapitalize={capitalsOf(input.autoComplete)}
            // Only a keyboard on the screen has to go.
            blurOnSubmit={isAtDesk() ? false : undefined}
            {...input}
            autoComplete={autoCompleteOf(input.autoComplete)}
            multiline={multiline}
            secureTextEntry={secure && !isShown}
            value={value}
            // Cut here, a pasted text would reach the filter without its end.
            maxLength={filter ? undefined : maxLength}
            onChange={keepCaret}
            onChangeText={type}
            onSubmitEditing={submit}
            onFocus={(event) => {
              setFocused(true)
              onFocus?.(event)
            }}
            onBlur={(event) => {
              setFocused(false)
              onBlur?.(event)
            }}
            style={{
              flex: 1,
              paddingHorizontal: 0,
              // Lines that scroll up would show through padding, and run into the label.
              borderTopWidth: multiline && hasLabelInside ? 24 : 0,
              borderTopColor: 'transparent',
              paddingTop: multiline ? (hasLabelInside ? 0 : 12) : hasLabelInside ? 25 : 0,
              paddingBottom: multiline ? 8 : hasLabelInside ? 9 : 0,
              fontSize: 14,
              lineHeight: multiline ? textVariants.body.lineHeight : undefined,
              fontFamily: fonts.regular,
              color: colors.text,
              textAlignVertical: multiline ? 'top' : 'center',
              ...noOutline,
            }}
          />
        </FieldBox>
      )}
    </Field>
  )
}
