import { ItemCardSkeletons } from '@/features/content/ItemCardSkeletons'
import { OwnItemsPage } from '@/features/sharing/OwnItemsPage'
import { tellGoingLive } from '@/features/sharing/tellGoingLive'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { EventCard } from '../EventCard'
import { eventKind } from '../eventKind'
import { readEvent } from '../readEvent'
import { getEventList } from '../requests'

/** The user's own events, in every state. */
export default function UserEventList(_: ScreenProps<'usereventlist'>) {
  return (
    <OwnItemsPage
      kind="event"
      form="CreateEventPage"
      records={eventKind}
      load={() => getEventList()}
      read={readEvent}
      title="Your Events"
      addLabel="Create Event"
      afterSharing={() => tellGoingLive('Event')}
    >
      {(list, { boosting, share }) => (
        <List
          list={list}
          layout="cards"
          empty={{ picture: AppImages.noEvents, text: 'Events coming soon' }}
          skeleton={<ItemCardSkeletons hasTools />}
        >
          {(event) => (
            <EventCard event={event} tools={{ boosting, onShareWithCommunity: () => share(event.event_id) }} />
          )}
        </List>
      )}
    </OwnItemsPage>
  )
}
