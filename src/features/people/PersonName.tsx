import type { TextVariant } from '@/toolkit/theme/tokens'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { UserBadges, type UserBadgesProps } from './UserBadges'

interface Props extends UserBadgesProps {
  person: UserBadgesProps['person'] & { first_name: string }
  variant?: TextVariant
}

/** A name on one line, with its badges. A long name is cut, the badges never are. */
export const PersonName = ({ person, premium, variant = 'title' }: Props) => (
  <Row gap={4} style={{ flexShrink: 1 }}>
    <Text variant={variant} lines={1} style={{ flexShrink: 1 }}>
      {person.first_name}
    </Text>
    <UserBadges person={person} premium={premium} />
  </Row>
)
