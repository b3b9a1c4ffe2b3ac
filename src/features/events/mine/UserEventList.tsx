import { useLoginGate } from '@/features/accounts/useLoginGate'
import { useBoost } from '@/features/boost/useBoost'
import { useCreate } from '@/features/header/useCreate'
import { tellGoingLive } from '@/features/sharing/tellGoingLive'
import { useShareStep } from '@/features/sharing/useShareStep'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { AppImages } from '@/toolkit/theme/images'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { EventCard } from '../EventCard'
import { EventCardSkeletons } from '../EventCardSkeletons'
import { events } from '../events'
import { readEvent } from '../readEvent'
import { getEventList } from '../requests'

/** The user's own events, in every state. */
export default function UserEventList(_: ScreenProps<'usereventlist'>) {
  const user = useLoginGate()
  const create = useCreate()
  const boosting = useBoost('event')
  const share = useShareStep(() => tellGoingLive('Event'))

  const list = useList({
    key: user && 'own events',
    kind: events,
    load: () => getEventList(),
    read: readEvent,
    // For the reviewer's word.
    reloadsOnReturn: true,
  })
  const reload = () => {
    list.reload()
    boosting.reload()
  }

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Your Events"
        right={<IconButton icon="plus" size={24} label="Create Event" onPress={() => create('event')} />}
      />
      <List
        list={{ ...list, reload }}
        layout="cards"
        empty={{ picture: AppImages.noEvents, text: 'Events coming soon' }}
        skeleton={<EventCardSkeletons />}
      >
        {(event) => (
          <EventCard
            event={event}
            tools={{ boosting, onShareWithCommunity: () => share.open({ kind: 'event', id: event.event_id }) }}
          />
        )}
      </List>
      {boosting.dialogs}
      {share.sheet}
    </Column>
  )
}
