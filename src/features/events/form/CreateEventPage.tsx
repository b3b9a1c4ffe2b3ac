import { useIsFocused } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { EventForm } from './EventForm'
import { changeEvent } from './eventFormSlice'
import { loadDraft } from './loadDraft'

/** Writes an event, or with an id edits that one. */
export default function CreateEventPage({ route }: ScreenProps<'CreateEventPage'>) {
  const event_id = route.params?.event_id
  const user = useLoginGate()
  return (
    <Column fill ground="surface">
      <HeaderBar title={event_id ? 'Edit Event' : 'Create Event'} />
      {user && (event_id ? <StoredEvent event_id={event_id} /> : <EventForm />)}
    </Column>
  )
}

/** The form appears once the event is its draft. Should another form have taken that over meanwhile, it begins anew. */
function StoredEvent({ event_id }: { event_id: string }) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const request = useRequest(() => dispatch(loadDraft(event_id)), event_id)
  const stored = request.data
  const isReady = useAppSelector(({ eventForm }) => stored !== null && eventForm.eventData === stored.eventData)

  useLayoutEffect(() => {
    if (stored && isFocused && !isReady) dispatch(changeEvent(stored))
  }, [dispatch, stored, isFocused, isReady])

  return isReady ? <EventForm /> : <RecordPlaceholder request={request} />
}
