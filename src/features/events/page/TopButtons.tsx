import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { shareLink } from '@/toolkit/outside/openLinks'
import { radii } from '@/toolkit/theme/tokens'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'
import { eventKind } from '../eventKind'
import { isHostOf } from '../rules/guestList'
import { useSaveEvent } from '../useSaveEvent'
import { NoteDialog } from './NoteDialog'
import { cancelEvent } from './requests'
import { useEventUpdate } from './useEventUpdate'

/** The buttons that lie on an event's picture. */
export function TopButtons({ event }: { event: EventDetails }) {
  const user = useUser()
  return (
    <>
      {event.review === 'canceled' && (
        <Row style={styles.pill}>
          <PillText>Canceled</PillText>
        </Row>
      )}
      {isHostOf(event, user?.user_id) ? <CancelButton event={event} /> : <VisitorButtons event={event} />}
    </>
  )
}

function VisitorButtons({ event }: { event: EventDetails }) {
  const saveButton = useSaveEvent(event)
  return (
    <>
      <RoundButton icon="bookmark" {...saveButton} />
      <RoundButton icon="share-3" label="Share" onPress={() => void shareLink(event.sharable_link)} />
    </>
  )
}

function CancelButton({ event }: { event: EventDetails }) {
  const { event_id } = event
  const [isOpen, setOpen] = useState(false)
  const dispatch = useAppDispatch()
  const update = useEventUpdate(event_id)

  async function cancel(cancel_reason: string) {
    const isDone = await update(cancelEvent({ event_id, cancel_reason }), { review: 'canceled' })
    // It leaves the lists of what is on.
    if (isDone) dispatch(eventKind.created())
    return isDone
  }

  return (
    <>
      {event.review !== 'canceled' && (
        <Touch hitSlop={5} onPress={() => setOpen(true)} style={styles.pill}>
          <PillText>Cancel event</PillText>
        </Touch>
      )}
      <NoteDialog
        title="Cancel Event"
        placeholder="Reason to cancel?"
        buttons={['Cancel Event', 'Close']}
        kind="destructive"
        visible={isOpen}
        onClose={() => setOpen(false)}
        send={cancel}
      />
    </>
  )
}

const PillText = ({ children }: { children: string }) => (
  <Text variant="title" color="white">
    {children}
  </Text>
)

const styles = StyleSheet.create({
  /** As high and as dark as the round buttons. */
  pill: {
    height: 35,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: radii.full,
    backgroundColor: 'rgba(18, 18, 18, 0.48)',
  },
})
