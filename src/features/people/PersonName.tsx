import type { TextVariant } from '@/toolkit/theme/tokens'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { UserBadges, type UserBadgesProps } from './UserBadges'

export interface PersonNameProps extends UserBadgesProps {
  person: UserBadgesProps['person'] & { first_name: string }
  /** Stands after the name: "+2" for somebody's guests. */
  more?: string
  variant?: TextVariant
}

/** A name on one line, with its badges. A long name is cut, what follows it never is. */
export const PersonName = ({ person, more, premium, variant = 'title' }: PersonNameProps) => (
  <Row gap={4} style={{ flexShrink: 1 }}>
    <Text variant={variant} lines={1} style={{ flexShrink: 1 }}>
      {person.first_name}
    </Text>
    {more && <Text variant={variant}>{more}</Text>}
    <UserBadges person={person} premium={premium} />
  </Row>
)
