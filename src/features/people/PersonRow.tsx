import type { ReactNode } from 'react'
import { touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Text } from '@/toolkit/ui/text/Text'
import { PersonName, type PersonNameProps } from './PersonName'
import type { Person } from './types'

interface Props extends Pick<PersonNameProps, 'more' | 'premium'> {
  person: Omit<Person, 'user_id'>
  /** The second line. */
  subtitle?: ReactNode
  /** Controls or marks at the end of the row. */
  right?: ReactNode
  /** For a press on picture or name. */
  onPress?: () => void
}

/** A person in a list: picture, name and badges. */
export function PersonRow({ person, more, premium, subtitle, right, onPress }: Props) {
  const who = (
    <Row gap={12} style={{ minHeight: touchSize }}>
      <Avatar source={person.profile} name={person.first_name} />
      <Column fill gap={2}>
        <PersonName person={person} more={more} premium={premium} />
        {subtitle && typeof subtitle === 'string' ? (
          <Text variant="note" color="secondary" lines={1}>
            {subtitle}
          </Text>
        ) : (
          subtitle || null
        )}
      </Column>
    </Row>
  )
  // The controls stand beside the button: screen readers don't find one that is inside another.
  return (
    <Row gap={12}>
      <Column fill>{onPress ? <Touch onPress={onPress}>{who}</Touch> : who}</Column>
      {right}
    </Row>
  )
}
