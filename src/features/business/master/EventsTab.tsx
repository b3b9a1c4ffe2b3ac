import { useState } from 'react'
import { EventCard } from '@/features/events/EventCard'
import { ItemCardSkeletons } from '@/features/content/ItemCardSkeletons'
import { eventKind } from '@/features/events/eventKind'
import { readEvent } from '@/features/events/readEvent'
import { getEventList } from '@/features/events/requests'
import type { EventSummary } from '@/features/events/types'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { AppImages } from '@/toolkit/theme/images'
import { QrCard } from '@/toolkit/ui/media/QrCard'

/** The user's own events, each with its QR code. */
export function EventsTab() {
  const list = useList({
    key: 'events of the user',
    kind: eventKind,
    load: () => getEventList(),
    read: readEvent,
    reloadsOnReturn: true,
  })
  const [coded, setCoded] = useState<EventSummary>()
  const [isCodeShown, setCodeShown] = useState(false)
  const showCode = (event: EventSummary) => {
    setCoded(event)
    setCodeShown(true)
  }
  return (
    <>
      <List
        list={list}
        layout="cards"
        empty={{ picture: AppImages.noEvents, text: 'No Events added by this seller.' }}
        skeleton={<ItemCardSkeletons />}
      >
        {(event) => <EventCard event={event} tools={{ onShowCode: showCode }} />}
      </List>
      {coded && <QrCard visible={isCodeShown} onClose={() => setCodeShown(false)} record={coded} />}
    </>
  )
}
