import type { Ref } from 'react'
import { TextInput, type TextInputProps } from 'react-native'
import { colors, fonts, largestInRow, noOutline } from '@/toolkit/theme/tokens'

interface Props extends Omit<TextInputProps, 'style' | 'onChange' | 'onChangeText'> {
  placeholder: string
  value: string
  onChange: (text: string) => void
  ref?: Ref<TextInput>
}

/** One line to write in, for a box of another's making. It takes that box's free width. */
export const LineInput = ({ onChange, ...input }: Props) => (
  <TextInput
    accessibilityLabel={input.placeholder}
    maxFontSizeMultiplier={largestInRow}
    placeholderTextColor={colors.secondary}
    selectionColor={colors.action}
    {...input}
    onChangeText={onChange}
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
