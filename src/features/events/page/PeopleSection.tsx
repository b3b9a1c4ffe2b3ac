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
import type { EventDetails } from '../eventDetails'
import { goingUserList } from '../guests/requests'

/** How many of each kind are shown; the others stand in their lists. */
const shown = 5

/** Who gives an event, and who comes. */
export function PeopleSection({ event }: { event: EventDetails }) {
  const { host_count, total_going, event_user_setting } = event
  const showsCount = event_user_setting?.show_guest_count === '1'
  const hasHosts = !!host_count && host_count !== '0'
  const hasGuests = total_going !== '0'
  if (!hasHosts && !(showsCount && hasGuests)) return null

  return (
    <Section>
      <Row gap={16} align="start">
        {hasHosts && <Hosts event={event} />}
        {hasGuests && <Going event={event} canOpen={showsCount} />}
      </Row>
    </Section>
  )
}

function Hosts({ event }: { event: EventDetails }) {
  const navigation = useNavigation()
  const openStore = useOpenStore()
  const hosts = [event.hostDetails, ...(event.co_email ?? []).slice(0, shown)]

  return (
    <Column fill gap={8}>
      <Touch
        hitSlop={{ top: 12, bottom: 4 }}
        onPress={() => navigation.navigate('HostAndCoHost', { eventId: event.event_id })}
      >
        <Text variant="heading" color="action">{`Hosting (${event.host_count})`}</Text>
      </Touch>
      <Row style={styles.faces}>
        {hosts.map(({ id, profile, first_name }) => (
          <Touch
            key={id}
            label={first_name}
            hitSlop={{ top: 6, bottom: 6 }}
            onPress={() => openStore(id)}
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
  const { event_id, total_going } = event
  const navigation = useNavigation()
  const guests = useRequest(() => goingUserList({ event_id }), event_id, {
    version: Number(total_going),
    reloadsOnReturn: true,
  })

  const block = (faces: ReactNode) => (
    <Column gap={8}>
      <Text variant="heading" color={canOpen ? 'action' : 'text'}>{`Going (${total_going})`}</Text>
      {faces}
    </Column>
  )
  const coming = guests.data?.filter(({ guest_approval_status }) => guest_approval_status !== '2')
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
          label={`Going (${total_going})`}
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
