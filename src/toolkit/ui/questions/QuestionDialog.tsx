import { useRef, useState } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import { answerRules, isRequired, type Question } from '@/toolkit/rules/questions'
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

type Typed = Partial<Record<string, string>>

/** Asks a host's questions of somebody who wants to join. */
export function QuestionDialog<Asked extends Question>(props: Props<Asked>) {
  const { visible, onClose, onClosed, questions, confirmLabel, onConfirm, busy, keepAnswers = 'never' } = props
  const wasDismissed = useRef(false)
  // Answers belong to the questions that they were typed for.
  const asked = JSON.stringify(questions)
  const [kept, setKept] = useState({ asked, typed: {} as Typed })
  const typed = kept.asked === asked ? kept.typed : {}

  const withAnswers = (answers: Typed) => questions.map((one, index) => ({ ...one, answer: answers[index] ?? '' }))
  const form = useForm({
    draft: typed,
    onChange: (changes) => setKept({ asked, typed: { ...typed, ...changes } }),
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
    form.set(forgets ? Object.fromEntries(questions.map((_, index) => [index, ''])) : {})
    onClosed?.()
  }

  return (
    <Dialog title="Answer Questions" visible={visible} onClose={dismiss} onClosed={tidyUp} dismissable={false}>
      <Column gap={16}>
        {questions.map((asked, index) => {
          const { question } = asked
          const { value = '', ...field } = form.field(`${index}`)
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
                value={value}
                {...field}
              />
            </Column>
          )
        })}
        <Row gap={8}>
          <AppButton fill label={confirmLabel} busy={busy} onPress={form.submit} />
          <AppButton fill kind="secondary" label="Cancel" disabled={busy} onPress={onClose} />
        </Row>
      </Column>
    </Dialog>
  )
}
