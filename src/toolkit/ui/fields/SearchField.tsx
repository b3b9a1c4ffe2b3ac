import { IconButton } from '../buttons/IconButton'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { LineInput } from './LineInput'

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
    <LineInput
      placeholder={placeholder}
      returnKeyType="search"
      autoCorrect={false}
      autoFocus={autoFocus}
      value={value}
      onChange={onChange}
      onSubmitEditing={onSubmit}
      onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Escape' && onChange('')}
    />
    {value ? <IconButton icon="x" label="Clear" color="placeholder" onPress={() => onChange('')} /> : null}
  </Row>
)
