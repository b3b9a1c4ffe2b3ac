import { PremiumMark } from '@/features/people/UserBadges'
import { radii } from '@/toolkit/theme/tokens'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import type { ToggleProps } from '@/toolkit/ui/choices/Toggle'
import { Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { Community } from '../types'

type Tick = Pick<ToggleProps, 'value' | 'onChange'>

const picture = { width: 48, height: 48, borderRadius: radii.field }

export const PremiumTabChoice = ({ name, ...tick }: Tick & { name: string }) => (
  <Row gap={12}>
    <Row justify="center" ground="text" style={picture}>
      <Icon name="crown" filled color="star" label="Premium tab" />
    </Row>
    <Text variant="title" lines={2} style={{ flex: 1 }}>
      {name}
    </Text>
    <Checkbox label={name} hideLabel {...tick} />
  </Row>
)

export const CommunityChoice = ({ community, ...tick }: Tick & { community: Community }) => (
  <Row gap={12} padX={16} padY={8}>
    <AppImage source={community.image} style={picture} />
    <Row fill gap={4}>
      <Text variant="title" lines={2} style={{ flexShrink: 1 }}>
        {community.name}
      </Text>
      {community.fee !== null && <PremiumMark />}
    </Row>
    <Checkbox label={community.name} hideLabel {...tick} />
  </Row>
)
