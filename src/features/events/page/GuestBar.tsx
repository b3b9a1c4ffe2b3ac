import { useState } from 'react'
import { alert } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { useNow } from '@/toolkit/screens/useNow'
import { colors } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { QuestionDialog } from '@/toolkit/ui/questions/QuestionDialog'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'
import { capacityProblem } from '../rules/capacity'
import { entryProblem } from '../rules/entryLock'
import { questionsOf } from '../rules/eventQuestions'
import { goingStatus, priceText } from './eventTexts'
import { RegistrationDialog, type Answers } from './RegistrationDialog'
import { tellNoRoom } from './tellNoRoom'

/** The price of an event, and the ways to join it and to change with how many. */
export function GuestBar({ event }: { event: EventDetails }) {
  const dispatch = useAppDispatch()
  const [step, setStep] = useState<'questions' | 'registration' | null>(null)
  const [answers, setAnswers] = useState<Answers>([])
  const { closeThen, onClosed } = useCloseThen(() => setStep(null))
  const questions = questionsOf(event)
  const closed = entryProblem(event, useNow())
  // Nobody goes to an event that has been cancelled.
  const isGoing = event.going && event.review !== 'canceled'

  /** Opens the registration, unless it is too late for it or too full. */
  function begin(first: 'questions' | 'registration') {
    const problem = capacityProblem(event, event.guests)
    if (closed) alert(closed.title, closed.text)
    else if (problem) dispatch(tellNoRoom(event.event_id, problem))
    else setStep(first)
  }

  return (
    <BottomBar>
      <Text variant="header" lines={1} style={{ flexGrow: 1, flexShrink: 1 }}>
        {priceText(event, '$ ')}
      </Text>
      {isGoing ? (
        <Column align="end" gap={4}>
          <GoingStatus event={event} />
          <TextLink label="Edit RSVP" onPress={() => begin('registration')} />
        </Column>
      ) : (
        // On a narrow phone it makes room for the price.
        <Column style={{ flexBasis: 200, flexShrink: 100, minWidth: 150 }}>
          <AppButton
            kind={closed ? 'secondary' : 'primary'}
            label={closed ? 'RSVP closed' : 'Join and RSVP'}
            onPress={() => begin(questions.length ? 'questions' : 'registration')}
          />
        </Column>
      )}

      <QuestionDialog
        questions={questions}
        confirmLabel="Confirm"
        keepAnswers="always"
        visible={step === 'questions'}
        onClose={() => setStep(null)}
        onClosed={onClosed}
        onConfirm={(given) => {
          setAnswers(given)
          closeThen(() => begin('registration'))
        }}
      />
      <RegistrationDialog
        event={event}
        answers={answers}
        visible={step === 'registration'}
        onClose={() => setStep(null)}
        onNewQuestions={() => setStep('questions')}
      />
    </BottomBar>
  )
}

function GoingStatus({ event }: { event: EventDetails }) {
  const { text, badge } = goingStatus(event)
  return badge ? <StatusBadge label={text} color={colors[badge]} /> : <Text variant="title">{text}</Text>
}
