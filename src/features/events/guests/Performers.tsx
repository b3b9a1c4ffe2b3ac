import { useLoginGate } from '@/features/accounts/useLoginGate'
import { PersonRow } from '@/features/people/PersonRow'
import { useOpenStore } from '@/features/people/useOpenStore'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useRequest } from '@/toolkit/screens/useRequest'
import { edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Icon } from '@/toolkit/ui/text/Icon'
import type { Performer as PerformerRow } from '../types'
import { participantList } from './requests'

/** Who performs at an event. */
export default function Performers({ route }: ScreenProps<'paricipantlist'>) {
  const { eventId } = route.params
  const user = useLoginGate()
  const request = useRequest(() => participantList({ event_id: eventId }), user && eventId, { reloadsOnReturn: true })

  return (
    <Column fill ground="surface">
      <HeaderBar title="Performers" />
      <List
        list={{ ...request, rows: request.data ?? [] }}
        empty={{ icon: 'microphone', text: 'No Performers' }}
        skeleton={<SkeletonRows pictureSize={40} />}
      >
        {(performer) => <Performer performer={performer} />}
      </List>
    </Column>
  )
}

/** Somebody without an account has no store page. */
function Performer({ performer }: { performer: PerformerRow }) {
  const openStore = useOpenStore()
  const { user_id, first_name } = performer
  return (
    <Column padX={edge}>
      <Touch label={first_name} disabled={!user_id} onPress={() => openStore(user_id)} style={{ paddingVertical: 10 }}>
        <PersonRow
          person={performer}
          premium="pill"
          right={user_id ? <Icon name="chevron-right" size={18} color="placeholder" /> : null}
        />
      </Touch>
      <Divider inset={52} />
    </Column>
  )
}
