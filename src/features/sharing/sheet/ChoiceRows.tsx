import type { ReactNode } from 'react'
import { PremiumMark } from '@/features/people/UserBadges'
import { radii } from '@/toolkit/theme/tokens'
import { CheckMark } from '@/toolkit/ui/choices/Checkbox'
import { Toggle, type ToggleProps } from '@/toolkit/ui/choices/Toggle'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { Community } from '../types'

type Tick = Pick<ToggleProps, 'value' | 'onChange'>

const picture = { width: 48, height: 48, borderRadius: radii.field }

/** A press anywhere on the row ticks it. */
const Choice = ({ image, mark, ...toggle }: ToggleProps & { image: ReactNode; mark?: ReactNode }) => (
  <Toggle role="checkbox" {...toggle}>
    {image}
    <Row fill gap={4}>
      <Text variant="title" lines={2} style={{ flexShrink: 1 }}>
        {toggle.label}
      </Text>
      {mark}
    </Row>
    <CheckMark value={toggle.value} />
  </Toggle>
)

export const PremiumTabChoice = ({ name, ...tick }: Tick & { name: string }) => (
  <Choice
    {...tick}
    label={name}
    image={
      <Row justify="center" ground="text" style={picture}>
        <Icon name="crown" filled color="star" />
      </Row>
    }
  />
)

export const CommunityChoice = ({ community, ...tick }: Tick & { community: Community }) => (
  <Column padX={16} padY={2}>
    <Choice
      {...tick}
      label={community.name}
      image={<AppImage source={community.image} style={picture} />}
      mark={community.fee !== null && <PremiumMark />}
    />
  </Column>
)
