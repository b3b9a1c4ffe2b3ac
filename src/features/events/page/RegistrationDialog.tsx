import { useState } from 'react'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { matchAnswers, type AnsweredQuestion } from '@/toolkit/rules/questions'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Stepper } from '@/toolkit/ui/choices/Stepper'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'
import { capacityProblem } from '../rules/capacity'
import { questionsOf } from '../rules/eventQuestions'
import { addToGoing } from './requests'
import { tellNoRoom } from './tellNoRoom'
import { useEventUpdate } from './useEventUpdate'

export type Answers = readonly AnsweredQuestion[]

interface Props {
  event: EventDetails
  answers: Answers
  visible: boolean
  onClose: () => void
  /** Called once it has closed by itself, because the host asks something else by now. */
  onNewQuestions: () => void
}

const question = 'Are you bringing anyone ?'

/** The last step to an event: how many the user brings. */
export function RegistrationDialog({ event, answers, visible, onClose, onNewQuestions }: Props) {
  const { event_id } = event
  const dispatch = useAppDispatch()
  const user = useUser()
  const update = useEventUpdate(event_id)
  const [changed, setChanged] = useState<number>()
  const guests = changed ?? event.guests
  const { answered } = matchAnswers(questionsOf(event), answers)
  const isAnswered = event.going || answered.every(({ answer }) => answer !== undefined)

  const [confirm, isBusy] = useSubmit(async () => {
    const problem = capacityProblem(event, guests)
    if (problem) return dispatch(tellNoRoom(event_id, problem, onClose))
    const given = answers.map(({ question, answer }) => ({ question, answer, user_name: user?.first_name ?? '' }))
    const isDone = await update(
      addToGoing({
        event_id,
        going: '1',
        guest_user: guests,
        user_questionnaire: given.length ? JSON.stringify(given) : '',
        guest_approval: event.approvesGuests ? '0' : '1',
      }),
      { going: true },
    )
    if (isDone) onClose()
  })

  return (
    <Dialog
      title="Complete Your Registration"
      visible={visible && isAnswered}
      onClose={onClose}
      onClosed={() => (visible ? onNewQuestions() : setChanged(undefined))}
      dismissable={false}
    >
      <Column gap={16}>
        <Row gap={8} justify="between">
          <Text style={{ flexShrink: 1 }}>{question}</Text>
          <Stepper label={question} value={guests} onChange={setChanged} least={0} />
        </Row>
        <Row gap={8}>
          <AppButton fill label="Confirm" busy={isBusy} onPress={confirm} />
          <AppButton fill kind="secondary" label="Cancel" disabled={isBusy} onPress={onClose} />
        </Row>
      </Column>
    </Dialog>
  )
}
