import { TextInput } from 'react-native'
import { colors, fonts, noOutline } from '@/toolkit/theme/tokens'
import { IconButton } from '../buttons/IconButton'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'

interface Props {
  placeholder: string
  value: string
  onChange: (text: string) => void
  onSubmit?: () => void
  autoFocus?: boolean
}

/** A search field that takes the free width of its row. */
export const SearchField = ({ placeholder, value, onChange, onSubmit, autoFocus }: Props) => (
  <Row fill gap={8} padX={12} ground="page" radius="field" style={{ minHeight: 40, maxHeight: 40 }}>
    <Icon name="search" size={18} color="secondary" />
    <TextInput
      accessibilityLabel={placeholder}
      placeholder={placeholder}
      placeholderTextColor={colors.secondary}
      selectionColor={colors.action}
      returnKeyType="search"
      autoCorrect={false}
      autoFocus={autoFocus}
      value={value}
      onChangeText={onChange}
      onSubmitEditing={onSubmit}
      onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Escape' && onChange('')}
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
    {value ? <IconButton icon="x" label="Clear" color="placeholder" onPress={() => onChange('')} /> : null}
  </Row>
)
