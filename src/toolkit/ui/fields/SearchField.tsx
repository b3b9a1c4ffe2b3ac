import { searchWords } from '../../rules/searchWords'
import { IconButton } from '../buttons/IconButton'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { LineInput } from './LineInput'

interface Props {
  placeholder: string
  value: string
  onChange: (text: string) => void
  /** Gets the words as they are searched for. */
  onSubmit?: (words: string) => void
  autoFocus?: boolean
}

/** The longest text that can be searched for. */
const maxLength = 200

/** A search field that takes the free width of its row. `useSearch` is for a list that the server searches. */
export const SearchField = ({ placeholder, value, onChange, onSubmit, autoFocus }: Props) => (
  <Row fill gap={8} padX={12} ground="page" radius="field" style={{ minHeight: 40, maxHeight: 40 }}>
    <Icon name="search" size={18} color="secondary" />
    <LineInput
      placeholder={placeholder}
      returnKeyType="search"
      maxLength={maxLength}
      autoCorrect={false}
      autoFocus={autoFocus}
      value={value}
      onChange={onChange}
      onSubmit={() => onSubmit?.(searchWords(value))}
      onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Escape' && onChange('')}
    />
    {value ? <IconButton icon="x" label="Clear" color="placeholder" onPress={() => onChange('')} /> : null}
  </Row>
)
