import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { useOpenStore } from '@/features/people/useOpenStore'
import { useRequest } from '@/toolkit/screens/useRequest'
import { colors } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'
import { isComing } from '../guests/guestTexts'
import { goingUserList } from '../guests/requests'

/** How many of each kind are shown; the others stand in their lists. */
const shown = 5

/** Who gives an event, and who comes. */
export function PeopleSection({ event }: { event: EventDetails }) {
  const { hostCount, guestCount, showsGuestCount } = event
  if (!hostCount && !(showsGuestCount && guestCount)) return null

  return (
    <Section>
      <Row gap={16} align="start">
        {hostCount > 0 && <Hosts event={event} />}
        {guestCount > 0 && <Going event={event} canOpen={showsGuestCount} />}
      </Row>
    </Section>
  )
}

function Hosts({ event }: { event: EventDetails }) {
  const navigation = useNavigation()
  const openStore = useOpenStore()

  return (
    <Column fill gap={8}>
      <Touch
        hitSlop={{ top: 12, bottom: 4 }}
        onPress={() => navigation.navigate('HostAndCoHost', { eventId: event.event_id })}
      >
        <Text variant="heading" color="action">{`Hosting (${event.hostCount})`}</Text>
      </Touch>
      <Row style={styles.faces}>
        {event.hosts.slice(0, 1 + shown).map(({ user_id, profile, first_name }) => (
          <Touch
            key={user_id}
            label={first_name}
            hitSlop={{ top: 6, bottom: 6 }}
            onPress={() => openStore(user_id)}
            style={styles.face}
          >
            <Avatar source={profile} name={first_name} size={28} />
          </Touch>
        ))}
      </Row>
    </Column>
  )
}

function Going({ event, canOpen }: { event: EventDetails; canOpen: boolean }) {
  const { event_id, guestCount } = event
  const navigation = useNavigation()
  const guests = useRequest(() => goingUserList({ event_id }), event_id, {
    version: guestCount,
    reloadsOnReturn: true,
  })

  const block = (faces: ReactNode) => (
    <Column gap={8}>
      <Text variant="heading" color={canOpen ? 'action' : 'text'}>{`Going (${guestCount})`}</Text>
      {faces}
    </Column>
  )
  const coming = guests.data?.filter(isComing)
  const faces = coming?.slice(0, shown).map(({ id, profile, first_name }) => (
    <Row key={id} style={styles.face}>
      <Avatar source={profile} name={first_name} size={28} />
    </Row>
  ))
  const content = block(
    faces?.length ? (
      <Row style={styles.faces}>{faces}</Row>
    ) : (
      <Text variant="note" color="secondary">
        {guests.state === 'loading' ? ' ' : 'No images'}
      </Text>
    ),
  )

  return (
    <Column fill>
      {canOpen ? (
        <Touch
          label={`Going (${guestCount})`}
          onPress={() => navigation.navigate('EventGuestsList', { eventId: event_id })}
        >
          {content}
        </Touch>
      ) : (
        content
      )}
    </Column>
  )
}

/** The faces overlap one another, each with a white ring, so that six of them fit into half a page. */
const styles = {
  faces: { flexWrap: 'wrap', paddingLeft: 10 },
  face: { marginLeft: -10, borderWidth: 2, borderRadius: 16, borderColor: colors.surface },
} as const
