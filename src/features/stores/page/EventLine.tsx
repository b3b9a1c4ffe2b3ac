import { useAppDispatch } from '@/core/store/hooks'
import { openEvent } from '@/features/events/openEvent'
import { hasEnded } from '@/features/events/rules/eventTimes'
import type { EventSummary } from '@/features/events/types'
import { wallClockText } from '@/toolkit/rules/dates'
import { useNow } from '@/toolkit/screens/useNow'
import { edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { Text } from '@/toolkit/ui/text/Text'

/** By the clock of the place: "Jan 5, 6:30 PM" */
const timeText = (time: string) => wallClockText(time, 'MMM D, h:mm A')

/** An event among those of one seller. */
export function EventLine({ event }: { event: EventSummary }) {
  const dispatch = useAppDispatch()
  const now = useNow()
  const { event_id, event_name, media, start_time, end_time, review } = event
  const mark = review === 'canceled' ? 'CANCELED' : hasEnded(event, now) && 'EXPIRED'
  return (
    <Touch onPress={() => dispatch(openEvent(event_id))}>
      <Row gap={12} padX={edge} padY={8}>
        <MediaStill media={media[0]} mark={24} style={{ width: 44, height: 44, borderRadius: 22 }} />
        <Column fill gap={2}>
          <Text weight="bold" lines={1}>
            {event_name}
          </Text>
          <Text variant="note" color="secondary" lines={1}>
            {`${timeText(start_time)} To ${timeText(end_time)}`}
            {mark && (
              <Text variant="note" color="error">
                {` - ${mark}`}
              </Text>
            )}
          </Text>
        </Column>
      </Row>
    </Touch>
  )
}
