import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useOwnDraft } from '@/toolkit/forms/useOwnDraft'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { EventForm } from './EventForm'
import { changeEvent, emptyEvent } from './eventFormSlice'
import { loadDraft } from './loadDraft'
import type { EventDraft } from './types'

/** Writes an event, or with an id edits that one. */
export default function CreateEventPage({ route }: ScreenProps<'CreateEventPage'>) {
  const event_id = route.params?.event_id
  const user = useLoginGate()
  return (
    <Column fill ground="surface">
      <HeaderBar title={event_id ? 'Edit Event' : 'Create Event'} />
      {user && (event_id ? <StoredEvent event_id={event_id} /> : <FormOf draft={emptyEvent} />)}
    </Column>
  )
}

/** The form appears once the event has been loaded as its draft. */
function StoredEvent({ event_id }: { event_id: string }) {
  const dispatch = useAppDispatch()
  const request = useRequest(() => dispatch(loadDraft(event_id)), event_id)
  return request.data ? <FormOf draft={request.data} /> : <RecordPlaceholder request={request} />
}

function FormOf({ draft }: { draft: EventDraft }) {
  const dispatch = useAppDispatch()
  const isOwn = useAppSelector(({ eventForm }) => eventForm.eventData === draft.eventData)
  useOwnDraft(isOwn, () => dispatch(changeEvent(draft)))
  return isOwn && <EventForm />
}
