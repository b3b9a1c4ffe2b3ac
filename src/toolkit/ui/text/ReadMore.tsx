import { Touch } from '../buttons/Touch'
import { Text } from './Text'

/** The link below a text that was cut. */
export const ReadMore = ({ isExpanded = false, onPress }: { isExpanded?: boolean; onPress: () => void }) => (
  <Touch onPress={onPress} hitSlop={12} style={{ alignSelf: 'flex-start' }}>
    <Text variant="title" color="action">
      {isExpanded ? 'Read Less' : 'Read More'}
    </Text>
  </Touch>
)
