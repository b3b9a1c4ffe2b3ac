import { ScrollView } from 'react-native'
import { PersonRow } from '@/features/people/PersonRow'
import { useOpenStore } from '@/features/people/useOpenStore'
import type { ScreenProps } from '@/navigation/routes'
import { colors, edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { Icon } from '@/toolkit/ui/text/Icon'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import type { Host } from '../types'
import { EventScreen } from './EventScreen'

/** Who gives an event: its host first, then the co-hosts. */
export default function Hosts({ route }: ScreenProps<'HostAndCoHost'>) {
  return (
    <EventScreen title="Host/CoHost" eventId={route.params.eventId}>
      {({ hosts }) => (
        <ScrollView contentContainerStyle={{ flexGrow: 1, paddingHorizontal: edge }}>
          {hosts.map((host, place) => (
            <HostRow key={host.user_id} host={host} role={place ? 'Co-Host' : 'Host'} />
          ))}
          {hosts.length === 1 && <StateNote kind="empty" icon="users" text="No Host/CoHost data found" />}
        </ScrollView>
      )}
    </EventScreen>
  )
}

function HostRow({ host, role }: { host: Host; role: 'Host' | 'Co-Host' }) {
  const openStore = useOpenStore()
  return (
    <Column>
      <Touch
        label={`${host.first_name}, ${role}`}
        onPress={() => openStore(host.user_id)}
        style={{ paddingVertical: 10 }}
      >
        <PersonRow
          person={host}
          premium="pill"
          right={
            <Row gap={8}>
              <StatusBadge label={role} color={role === 'Host' ? colors.action : colors.border} />
              <Icon name="chevron-right" size={18} color="placeholder" />
            </Row>
          }
        />
      </Touch>
      <Divider inset={52} />
    </Column>
  )
}
