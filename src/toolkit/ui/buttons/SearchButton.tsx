import { radii } from '@/toolkit/theme/tokens'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Touch } from './Touch'

export interface SearchButtonProps {
  label: string
  onPress: () => void
}

/** Looks like an empty search field, but opens a search page. */
export const SearchButton = ({ label, onPress }: SearchButtonProps) => (
  <Touch
    label={label}
    onPress={onPress}
    hitSlop={2}
    style={{ flex: 1, minHeight: 40, maxHeight: 40, borderRadius: radii.field }}
  >
    <Row gap={8} padX={12} ground="page" radius="field" style={{ height: 40 }}>
      <Icon name="search" size={18} color="secondary" />
      <Text color="secondary" lines={1} style={{ flex: 1 }}>
        {label}
      </Text>
    </Row>
  </Touch>
)
