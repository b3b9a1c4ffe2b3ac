import { useNavigation } from '@react-navigation/native'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'

/** What the host does with an event: look who comes, and change it. */
export function HostBar({ event_id }: { event_id: string }) {
  const navigation = useNavigation()
  return (
    <BottomBar>
      <AppButton
        fill
        kind="secondary"
        label="Insights"
        onPress={() => navigation.navigate('EventGuestsList', { eventId: event_id })}
      />
      <AppButton fill label="Edit" onPress={() => navigation.navigate('CreateEventPage', { event_id })} />
    </BottomBar>
  )
}
