import { useState, type Ref } from 'react'
import { Platform, TextInput, type TextInputProps } from 'react-native'
import { colors, fonts, noOutline } from '../theme'
import { FieldBox, type FieldBoxProps } from './FieldBox'
import { HeaderButton } from './HeaderButton'
import { KEYBOARD_DONE } from './KeyboardDoneBar'

export interface TextFieldProps
  extends FieldBoxProps, Omit<TextInputProps, 'style' | 'placeholder' | 'onSubmitEditing'> {
  value: string
  onChangeText: (text: string) => void
  /** What of a typed text stays. */
  filter?: (text: string) => string
  /** Hides what is typed; an eye shows it. */
  secure?: boolean
  /** How many lines a text field for more than one shows. */
  lines?: number
  onSubmit?: () => void
  ref?: Ref<TextInput>
}

export function TextField({
  label,
  placeholder,
  hideLabel,
  error,
  help,
  right,
  value,
  onChangeText,
  filter,
  secure,
  multiline,
  lines = multiline ? 3 : 1,
  onSubmit,
  onFocus,
  onBlur,
  ...input
}: TextFieldProps) {
  const [isFocused, setFocused] = useState(false)
  const [isShown, setShown] = useState(false)
  const hasLabelInside = placeholder === undefined

  const eye = secure && (
    <HeaderButton
      icon={isShown ? 'eye-off' : 'eye'}
      label={isShown ? 'Hide password' : 'Show password'}
      color="placeholder"
      size={20}
      onPress={() => setShown(!isShown)}
    />
  )

  return (
    <FieldBox
      {...{ label, placeholder, hideLabel, error, help, lines, isFocused }}
      right={right ?? eye}
      isRaised={isFocused || value !== ''}
    >
      <TextInput
        accessibilityLabel={label}
        aria-invalid={!!error}
        placeholder={placeholder}
        placeholderTextColor={colors.placeholder}
        selectionColor={colors.action}
        returnKeyType={Platform.OS === 'ios' ? 'done' : undefined}
        inputAccessoryViewID={KEYBOARD_DONE}
        {...input}
        multiline={multiline}
        secureTextEntry={secure && !isShown}
        value={value}
        onChangeText={(text) => onChangeText(filter ? filter(text) : text)}
        onSubmitEditing={onSubmit}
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
          paddingTop: multiline ? (hasLabelInside ? 24 : 12) : hasLabelInside ? 25 : 0,
          paddingBottom: multiline ? 8 : hasLabelInside ? 9 : 0,
          fontSize: 14,
          lineHeight: multiline ? 20 : undefined,
          fontFamily: fonts.regular,
          color: colors.text,
          textAlignVertical: multiline ? 'top' : 'center',
          ...noOutline,
        }}
      />
    </FieldBox>
  )
}
