import { Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { Person } from './types'

export interface UserBadgesProps {
  person: Pick<Person, 'isVerified' | 'isPremium'>
  /** How a premium member is shown. */
  premium?: 'mark' | 'pill'
}

/** The marks after a person's name, for a row with a gap of 4. `PersonName` is such a row. */
export const UserBadges = ({ person, premium = 'mark' }: UserBadgesProps) => (
  <>
    {person.isVerified && <Icon name="circle-check" filled size={16} color="action" label="Verified" />}
    {person.isPremium && (premium === 'pill' ? <PremiumPill /> : <PremiumMark />)}
  </>
)

export const PremiumMark = () => (
  <Row justify="center" radius="full" ground="text" style={{ width: 18, height: 18 }}>
    <Icon name="crown" filled size={12} color="star" label="Premium" />
  </Row>
)

const PremiumPill = () => (
  <Row gap={4} padX={6} radius="full" ground="text" style={{ height: 18 }}>
    <Icon name="crown" filled size={12} color="star" />
    <Text variant="label" color="white">
      Premium
    </Text>
  </Row>
)
