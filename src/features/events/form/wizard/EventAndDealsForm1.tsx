import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { EventButton } from './EventButton'

/** The choice between a new event and a new deal. Nothing leads here. */
export default function EventAndDealsForm1(_: ScreenProps<'eventanddealsform1'>) {
  return (
    <Column fill ground="page">
      <HeaderBar title="Event & Deals" />
      <Column pad={10} gap={10}>
        <EventButton
          text="Event"
          subText="Create an online or in person event with Vicinora."
          onPress={() => RootNavigation.push('CreateEventPage')}
        />
        <EventButton
          text="Deals"
          subText="Sponsor deals with Vicinora."
          onPress={() => RootNavigation.push('CreateDeals')}
        />
      </Column>
    </Column>
  )
}
