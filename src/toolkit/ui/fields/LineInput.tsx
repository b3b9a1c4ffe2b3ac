import type { Ref } from 'react'
import { TextInput, type TextInputInstance, type TextInputProps } from 'react-native'
import { colors, cursorColors, fonts, largestInRow, noOutline } from '@/toolkit/theme/tokens'
import { useAfterTyping } from '../keyboard/useAfterTyping'

interface Props extends Omit<TextInputProps, 'style' | 'onChange' | 'onChangeText' | 'onSubmitEditing'> {
  placeholder: string
  value: string
  onChange: (text: string) => void
  onSubmit?: () => void
  ref?: Ref<TextInputInstance>
}

/** One line to write in, for a box of another's making. It takes that box's free width. */
export const LineInput = ({ onChange, onSubmit, ...input }: Props) => (
  <TextInput
    accessibilityLabel={input.placeholder}
    maxFontSizeMultiplier={largestInRow}
    placeholderTextColor={colors.secondary}
    {...cursorColors}
    {...input}
    onChangeText={onChange}
    onSubmitEditing={useAfterTyping(onSubmit)}
    style={{
      flex: 1,
      minWidth: 0,
      alignSelf: 'stretch',
      padding: 0,
      fontSize: 14,
      fontFamily: fonts.regular,
      color: colors.text,
      ...noOutline,
    }}
  />
)
