import type { IconName } from '@/toolkit/theme/icons'
import { touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

export const SuggestionRow = ({ text, icon, onPress }: { text: string; icon?: IconName; onPress: () => void }) => (
  <Touch label={text} onPress={onPress}>
    <Row gap={12} padY={8} style={{ minHeight: touchSize }}>
      {icon && <Icon name={icon} size={20} color="secondary" />}
      <Text style={{ flexShrink: 1 }}>{text}</Text>
    </Row>
    <Divider />
  </Touch>
)
