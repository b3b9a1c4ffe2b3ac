import type { Color } from '@/toolkit/theme/tokens'
import { Text } from '../text/Text'
import { Touch } from './Touch'

/** A word or two to press beside a title. Unlike a text `AppButton`, it takes no more room than its words. */
export const TextLink = ({
  label,
  color = 'action',
  onPress,
}: {
  label: string
  color?: Color
  onPress: () => void
}) => (
  <Touch hitSlop={12} onPress={onPress}>
    <Text variant="title" color={color} lines={2}>
      {label}
    </Text>
  </Touch>
)
