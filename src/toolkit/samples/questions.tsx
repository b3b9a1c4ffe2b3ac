import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useSubmit } from '../forms/useSubmit'
import { readAnswers, type Question } from '../rules/questions'
import { Chip } from '../ui/choices/Chip'
import { Column, Row } from '../ui/layout/Box'
import { AnswerList } from '../ui/questions/AnswerList'
import { QuestionDialog } from '../ui/questions/QuestionDialog'
import { QuestionEditor, type Questionnaire } from '../ui/questions/QuestionEditor'
import { Group, Wide } from './Group'

const questions: Question[] = [
  { question: 'What do you make?', required: '1' },
  { question: 'Which tools could you lend?', required: '0' },
]

export const Questions = () => (
  <>
    <Editor title="QuestionEditor of an event" />
    <Editor title="QuestionEditor of a community" firstStays emptiesWhenOff />
    <Answers />
  </>
)

function Editor({ title, ...variant }: { title: string; firstStays?: boolean; emptiesWhenOff?: boolean }) {
  const [value, setValue] = useState<Questionnaire>({ isOn: false, questions: [] })
  const save = () => toast(`Saved: ${value.questions.map(({ question }) => question).join(' ')}`)
  return (
    <Group title={title}>
      <QuestionEditor {...variant} value={value} onChange={setValue} onSave={save} />
    </Group>
  )
}

const dialogs = [
  { opener: 'Questions of a row', confirmLabel: 'Join', keepAnswers: 'never' },
  { opener: 'Questions of a community', confirmLabel: 'Join', keepAnswers: 'ifDismissed' },
  { opener: 'Questions of an event', confirmLabel: 'Confirm', keepAnswers: 'always' },
] as const

function Answers() {
  const [open, setOpen] = useState<string | null>(null)
  const [sent, setSent] = useState('[{ "question": "What do you make?", "answer": "Stoneware" }]')
  const [send, isBusy] = useSubmit(async (answers: Question[]) => {
    await new Promise((answer) => setTimeout(answer, 500))
    setSent(JSON.stringify(answers))
    setOpen(null)
  })

  return (
    <Group title="QuestionDialog, AnswerList">
      <Row wrap gap={8}>
        {dialogs.map(({ opener }) => (
          <Chip key={opener} label={opener} onPress={() => setOpen(opener)} />
        ))}
      </Row>
      {dialogs.map(({ opener, ...variant }) => (
        <QuestionDialog
          key={opener}
          {...variant}
          visible={open === opener}
          onClose={() => setOpen(null)}
          questions={questions}
          busy={isBusy}
          onConfirm={send}
        />
      ))}
      <Wide>
        <Column ground="page" pad={10}>
          <AnswerList variant="cards" answers={readAnswers(sent)} />
        </Column>
      </Wide>
      <AnswerList variant="blocks" answers={readAnswers(sent)} />
      <AnswerList variant="pairs" answers={readAnswers(sent)} />
    </Group>
  )
}
