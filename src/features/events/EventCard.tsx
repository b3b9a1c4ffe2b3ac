import { StyleSheet } from 'react-native'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { ReviewBadge } from '@/features/content/ReviewBadge'
import { wallClockText } from '@/toolkit/rules/dates'
import { useNow } from '@/toolkit/screens/useNow'
import { colors, radii } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { Text } from '@/toolkit/ui/text/Text'
import { TextBlocks } from '@/toolkit/ui/text/TextBlocks'
import { FreeSpace } from './card/FreeSpace'
import { OwnerTools, type OwnerToolsProps } from './card/OwnerTools'
import { ShareButton } from './card/ShareButton'
import { openEvent } from './openEvent'
import { hasEnded } from './rules/eventTimes'
import type { EventSummary } from './types'
import { useSaveEvent } from './useSaveEvent'

interface Props {
  event: EventSummary
  /** For a list of somebody's own events: these take the place of the visitor's marks and buttons. */
  tools?: OwnerToolsProps
}

/** An event in a list. */
export function EventCard({ event, tools }: Props) {
  const user = useUser()
  const dispatch = useAppDispatch()
  const { event_name, media, opening, host } = event
  const isCoHost = !!user && event.coHosts.includes(user.user_id)
  const showsInterest = event.interested && !tools

  return (
    <Card gap={8}>
      <Touch onPress={() => dispatch(openEvent(event.event_id))}>
        <Row gap={12} align="start">
          <MediaStill media={media[0]} mark={40} style={styles.picture} />
          <Column fill>
            <StartLine event={event} />
            <Text variant="heading" lines={2} style={styles.name}>
              {event_name}
            </Text>
            <TextBlocks blocks={opening} lines={3} color="secondary" />
            {host.name !== '' && (
              <Row gap={6} style={styles.host}>
                <Avatar source={host.picture} name={host.name} size={20} />
                <Text variant="note" lines={1} style={styles.hostName}>
                  {`Hosted by ${host.name}`}
                </Text>
              </Row>
            )}
          </Column>
        </Row>
        {(showsInterest || isCoHost) && (
          <Row gap={8} style={styles.marks}>
            {showsInterest && <Mark label="Interested" />}
            {isCoHost && <Mark label="Co-Host" />}
          </Row>
        )}
      </Touch>
      {tools ? (
        <OwnerTools event={event} isOwn={event.user_id === user?.user_id} {...tools} />
      ) : (
        <VisitorTools event={event} />
      )}
    </Card>
  )
}

function StartLine({ event }: { event: EventSummary }) {
  const now = useNow()
  const day = wallClockText(event.start_date, 'MMM D')
  const time = wallClockText(event.start_time, 'hh:mm A')
  return (
    <Text variant="note" color="secondary" lines={1} style={styles.start}>
      {`Start : ${day}, ${time} `}
      {hasEnded(event, now) && (
        <Text variant="note" color="error">
          - EXPIRED
        </Text>
      )}
    </Text>
  )
}

const Mark = ({ label }: { label: string }) => (
  <Text variant="note" weight="semiBold" style={styles.mark}>
    {label}
  </Text>
)

function VisitorTools({ event }: { event: EventSummary }) {
  const saveButton = useSaveEvent(event, event.event_name)
  return (
    <Row gap={24}>
      <FreeSpace event_id={event.event_id}>
        {event.review === 'canceled' ? (
          <ReviewBadge state={event.review} />
        ) : (
          event.going &&
          event.decision !== 'rejected' && (
            <Row ground="chosen" radius="field" padX={12} style={styles.going}>
              <Text variant="title">Going</Text>
            </Row>
          )
        )}
      </FreeSpace>
      <IconButton icon="bookmark" {...saveButton} size={24} color={saveButton.filled ? 'action' : 'text'} />
      <ShareButton event={event} />
    </Row>
  )
}

const styles = StyleSheet.create({
  picture: { width: 112, height: 136, borderRadius: radii.card },
  start: { fontVariant: ['tabular-nums'] },
  name: { marginTop: 2, marginBottom: 4 },
  host: { marginTop: 8 },
  hostName: { flexShrink: 1 },
  marks: { marginTop: 8 },
  mark: { paddingHorizontal: 8, paddingVertical: 3, borderWidth: 1, borderRadius: 6, borderColor: colors.border },
  going: { height: 32 },
})
