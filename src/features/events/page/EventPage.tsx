import { useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { PicturePage } from '@/toolkit/ui/layout/PicturePage'
import { PictureSheet } from '@/toolkit/ui/media/PictureSheet'
import { eventDetails } from '../eventDetails'
import { isHostOf } from '../rules/guestList'
import { ChipIn } from './ChipIn'
import { Comments } from './Comments'
import { EventFacts } from './EventFacts'
import { EventLoading } from './EventLoading'
import { GuestBar } from './GuestBar'
import { HostBar } from './HostBar'
import { Organisers } from './Organisers'
import { PeopleSection } from './PeopleSection'
import { PerformerEntry } from './PerformerEntry'
import { TopButtons } from './TopButtons'
import { useEventVisit } from './useEventVisit'

/** One event in full: for visitors with all that it takes to come, and for its host with the ways to run it. */
export default function EventPage({ route }: ScreenProps<'eventdetails'>) {
  // Another of the event's dates takes the place of this one, and is a new page.
  return useLoginGate('above') && <Page key={route.params.event_id} params={route.params} />
}

function Page({ params }: { params: { event_id: string } }) {
  const { event_id } = params
  const user = useUser()
  // Others change an event while somebody looks at its guests, or at its comments.
  const detail = useDetail(eventDetails, event_id, { reloadsOnReturn: true, followsPushes: true })
  const event = detail.data
  useEventVisit(event_id, params, event !== null)

  return (
    // The key makes it a new screen when the event arrives, which moves the focus on to the event's name.
    <PicturePage key={event ? 'event' : 'waiting'}>
      {!event && <HeaderBar title="Event" />}

      <LoadedPage request={{ ...detail, refusalText: 'No Details Found' }} skeleton={<EventLoading />}>
        {(event) => (
          <PictureSheet media={event.media} buttons={<TopButtons event={event} />}>
            <EventFacts event={event} />
            <PeopleSection event={event} />
            <ChipIn event={event} />
            <Comments event_id={event_id} />
            <PerformerEntry event={event} />
            <Organisers event={event} />
          </PictureSheet>
        )}
      </LoadedPage>

      {event && (isHostOf(event, user?.user_id) ? <HostBar event_id={event_id} /> : <GuestBar event={event} />)}
    </PicturePage>
  )
}
