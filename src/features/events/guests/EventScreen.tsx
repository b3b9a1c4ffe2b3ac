import type { ReactNode } from 'react'
import type { UserRecord } from '@/core/types'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import type { Request } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { eventDetails } from '../eventDetails'
import type { EventDetails } from '../types'

interface Props {
  title: string
  eventId: string
  children: (event: EventDetails, user: UserRecord, request: Request<EventDetails>) => ReactNode
}

/** A screen about one side of an event, which loads the event by its id. */
export function EventScreen({ title, eventId, children }: Props) {
  const user = useLoginGate()
  const detail = useDetail(eventDetails, eventId)
  return (
    <Column fill ground="surface">
      <HeaderBar title={title} />
      {user && (detail.data ? children(detail.data, user, detail) : <RecordPlaceholder request={detail} />)}
    </Column>
  )
}
