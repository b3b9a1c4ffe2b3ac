import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useEdited } from '@/toolkit/forms/useEdited'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { eventKind } from '../eventKind'
import { EventForm } from './EventForm'
import { fillEvent } from './eventFormSlice'
import { loadDraft } from './loadDraft'

/** Writes an event, or with an id edits that one. */
export default function CreateEventPage({ route }: ScreenProps<'CreateEventPage'>) {
  const event_id = route.params?.event_id
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const edited = useEdited((user && event_id) || null, (id) => dispatch(loadDraft(id)), fillEvent)
  return (
    <Column fill ground="surface">
      <HeaderBar title={event_id ? 'Edit Event' : 'Create Event'} />
      {user &&
        (!event_id || edited.data ? <EventForm /> : <RecordPlaceholder request={edited} picture={eventKind.picture} />)}
    </Column>
  )
}
