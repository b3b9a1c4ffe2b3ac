import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Row } from '@/toolkit/ui/layout/Box'
import type { EventDetails } from '../types'
import { FactRow } from './FactRow'
import { NoteDialog } from './NoteDialog'
import { acceptInvitation, removeInvitation } from './requests'
import { useEventUpdate } from './useEventUpdate'

/** The user's invitation to perform at an event, and the way to those who do. */
export function Performing({ event }: { event: EventDetails }) {
  const { event_id, invitation, performerCount } = event
  const navigation = useNavigation()

  return (
    <>
      <Invitation event_id={event_id} {...invitation} />
      {performerCount > 0 && (
        <FactRow
          icon="microphone"
          title="Performers"
          text={`${performerCount}`}
          onPress={() => navigation.navigate('paricipantlist', { eventId: event_id })}
        />
      )}
    </>
  )
}

/** Nothing without an invitation. The dialog closes after it has been answered. */
function Invitation({ event_id, participate_id, accept_note }: EventDetails['invitation'] & { event_id: string }) {
  /** Its id. The event may know of none any more while the note is being written. */
  const [accepted, setAccepted] = useState('')
  const update = useEventUpdate(event_id)
  const [decline, isDeclining] = useSubmit(() => update(removeInvitation({ event_id, participate_id })))

  const askToDecline = async () => {
    const text = 'You are not participating to this event. Please confirm.'
    if (await askToConfirm('Reject invitation', text, ['CONFIRM', 'Back'])) decline()
  }

  return (
    <>
      {participate_id ? (
        <FactRow icon="mail-opened" title="Are you participating ?">
          <Row gap={8} padY={4}>
            <AppButton kind="good" label="Yes" disabled={isDeclining} onPress={() => setAccepted(participate_id)} />
            <AppButton kind="secondary" label="No" busy={isDeclining} onPress={() => void askToDecline()} />
          </Row>
        </FactRow>
      ) : null}
      <NoteDialog
        title="Accept Note"
        placeholder="Add performing time and special note for your audience."
        buttons={['Save', 'Later']}
        note={accept_note}
        visible={accepted !== ''}
        onClose={() => setAccepted('')}
        send={(note) => update(acceptInvitation({ event_id, participate_id: accepted, accept_note: note }))}
      />
    </>
  )
}
