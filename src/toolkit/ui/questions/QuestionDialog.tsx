import { useRef, useState } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import { answerRules, isRequired, matchAnswers, type AnsweredQuestion, type Question } from '@/toolkit/rules/questions'
import { AppButton } from '../buttons/AppButton'
import { TextField } from '../fields/TextField'
import { Column, Row } from '../layout/Box'
import { Dialog } from '../overlays/Dialog'
import type { OverlayProps } from '../overlays/Overlay'
import { Text } from '../text/Text'

interface Props<Asked extends Question> extends OverlayProps {
  questions: readonly Asked[]
  /** "Join", "Confirm" */
  confirmLabel: string
  /** Gets each question, with all its fields, and its answer. The caller closes the dialog when it is done. */
  onConfirm: (answers: (Asked & { answer: string })[]) => void
  /** The answers are on their way: the dialog can't be closed. */
  busy?: boolean
  /** Whether what was typed is still there at the next opening. The cross and Back dismiss; the buttons don't. */
  keepAnswers?: 'never' | 'ifDismissed' | 'always'
}

/** By the place of the question. */
type Typed = Record<string, string>

/** Asks a host's questions of somebody who wants to join. */
export function QuestionDialog<Asked extends Question>(props: Props<Asked>) {
  const { visible, onClose, onClosed, questions, confirmLabel, onConfirm, busy, keepAnswers = 'never' } = props
  const wasDismissed = useRef(false)
  // The host may reword a question while it is being answered.
  const [typed, setTyped] = useState<readonly AnsweredQuestion[]>([])
  const { answered, left } = matchAnswers(questions, typed)
  const draft: Typed = Object.fromEntries(answered.map(({ answer = '' }, index) => [index, answer]))

  const withAnswers = (answers: Partial<Typed>) =>
    questions.map((one, index) => ({ ...one, answer: answers[index] ?? '' }))
  const form = useForm({
    draft,
    onChange: (changes) => setTyped([...withAnswers({ ...draft, ...changes }), ...left]),
    rules: (answers) => answerRules(withAnswers(answers)),
    send: (answers) => void onConfirm(withAnswers(answers)),
  })

  const dismiss = () => {
    if (busy) return
    wasDismissed.current = true
    onClose()
  }
  const tidyUp = () => {
    const forgets = keepAnswers === 'never' || (keepAnswers === 'ifDismissed' && !wasDismissed.current)
    wasDismissed.current = false
    form.set({})
    if (forgets) setTyped([])
    onClosed?.()
  }

  return (
    <Dialog title="Answer Questions" visible={visible} onClose={dismiss} onClosed={tidyUp} dismissable={false}>
      <Column gap={16}>
        {questions.map((asked, index) => {
          const { question } = asked
          return (
            <Column key={index} gap={8}>
              <Text variant="title" aria-hidden>
                {question}
                {isRequired(asked) && (
                  <Text variant="title" color="error">
                    {' *'}
                  </Text>
                )}
              </Text>
              <TextField
                label={question}
                hideLabel
                placeholder="Enter the answer"
                aria-required={isRequired(asked)}
                {...form.field(`${index}`)}
              />
            </Column>
          )
        })}
        {left.map(({ question, answer }, index) => (
          <Column key={index} gap={4} pad={12} ground="page" radius="field">
            <Text variant="note" color="secondary">{`No longer asked: ${question}`}</Text>
            <Text selectable>{answer}</Text>
          </Column>
        ))}
        <Row gap={8}>
          <AppButton fill label={confirmLabel} busy={busy} onPress={form.submit} />
          <AppButton fill kind="secondary" label="Cancel" disabled={busy} onPress={onClose} />
        </Row>
      </Column>
    </Dialog>
  )
}
