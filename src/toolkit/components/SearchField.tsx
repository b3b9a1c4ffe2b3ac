import type { Ref } from 'react'
import { TextInput, type TextInputProps } from 'react-native'
import { colors, fonts, noOutline, radii } from '../theme'
import { Row } from './Box'
import { HeaderButton } from './HeaderButton'
import { Icon } from './Icon'
import { Text } from './Text'
import { Touch } from './Touch'

interface Props {
  placeholder: string
  value?: string
  onChangeText?: (text: string) => void
  onSubmit?: () => void
  autoFocus?: boolean
  /** Makes it a button that opens the page where one searches. */
  onPress?: () => void
  onFocus?: TextInputProps['onFocus']
  ref?: Ref<TextInput>
}

/** The field takes the free width of a row, but never the free height of a column. */
const height = { minHeight: 40, maxHeight: 40 }

export function SearchField({
  placeholder,
  value = '',
  onChangeText,
  onSubmit,
  autoFocus,
  onPress,
  onFocus,
  ref,
}: Props) {
  const glass = <Icon name="search" size={18} color={colors.secondary} />
  if (onPress) {
    return (
      <Touch label={placeholder} onPress={onPress} hitSlop={2} style={[height, { flex: 1, borderRadius: radii.field }]}>
        <Row gap={8} padX={12} ground="page" radius="field" style={height}>
          {glass}
          <Text color={value ? 'text' : 'secondary'} lines={1} style={{ flex: 1 }}>
            {value || placeholder}
          </Text>
        </Row>
      </Touch>
    )
  }
  return (
    <Row fill gap={8} padX={12} ground="page" radius="field" style={height}>
      {glass}
      <TextInput
        ref={ref}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        placeholderTextColor={colors.secondary}
        selectionColor={colors.action}
        returnKeyType="search"
        autoCorrect={false}
        autoFocus={autoFocus}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={onSubmit}
        onFocus={onFocus}
        onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Escape' && onChangeText?.('')}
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
      {value ? <HeaderButton icon="x" label="Clear" color="placeholder" onPress={() => onChangeText?.('')} /> : null}
    </Row>
  )
}
