import { useLoginGate } from '@/features/accounts/useLoginGate'
import { CommentThread } from '@/features/content/CommentThread'
import type { ScreenProps } from '@/navigation/routes'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import { colors, edge, radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { SkeletonRow } from '@/toolkit/ui/states/SkeletonRows'
import { Text } from '@/toolkit/ui/text/Text'
import { TextBlocks } from '@/toolkit/ui/text/TextBlocks'
import { eventDetails } from '../eventDetails'
import type { EventSummary } from '../types'
import { commentsOf } from './commentsOf'

/** All comments of an event, under a reminder of what it is about. */
export default function EventComments({ route }: ScreenProps<'EventCommentList'>) {
  const { eventId, startsInField } = route.params
  const user = useLoginGate()
  const detail = useDetail(eventDetails, eventId)
  const { preview, state, refusal } = detail
  return (
    <Column fill ground="surface">
      <HeaderBar title="Comments" />
      {(preview || state === 'loading') && (
        <Column padX={edge} padY={12} style={{ borderBottomWidth: 1, borderColor: colors.hairline }}>
          {preview ? <Reminder event={preview} /> : <SkeletonRow />}
        </Column>
      )}
      {user && refusal !== null && <RecordPlaceholder request={detail} />}
      {user && refusal === null && (
        <CommentThread
          source={commentsOf(eventId)}
          box="below"
          startsInField={startsInField}
          emptyText="Comments data not found"
        />
      )}
    </Column>
  )
}

const Reminder = ({ event: { event_name, media, opening } }: { event: EventSummary }) => (
  <Row gap={12}>
    <MediaStill media={media[0]} mark={24} style={{ width: 64, height: 64, borderRadius: radii.field }} />
    <Column fill>
      <Text variant="title" lines={1}>
        {event_name}
      </Text>
      <TextBlocks blocks={opening} lines={2} color="secondary" />
    </Column>
  </Row>
)
