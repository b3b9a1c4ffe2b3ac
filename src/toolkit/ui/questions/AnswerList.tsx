import type { AnsweredQuestion } from '@/toolkit/rules/questions'
import { Column, Row } from '../layout/Box'
import { Card } from '../layout/Card'
import { StateNote } from '../states/StateNote'
import { Text } from '../text/Text'

interface Props {
  /** From `readAnswers`. */
  answers: readonly AnsweredQuestion[]
  /** Cards fill a grey page. The others stand inside a row or dialog, and are nothing without answers. */
  variant: keyof typeof variants
}

/** What somebody has answered to a host's questions. */
export function AnswerList({ answers, variant }: Props) {
  const Variant = variants[variant]
  return <Variant answers={answers} />
}

function Cards({ answers }: Pick<Props, 'answers'>) {
  if (!answers.length) return <StateNote kind="empty" icon="notes" text="No question-answer data found." />
  return (
    <Column gap={10}>
      {answers.map(({ question, answer }, index) => (
        <Card key={index}>
          <Row gap={12} align="start">
            <Text variant="display" align="center" style={{ minWidth: 28 }}>
              {index + 1}
            </Text>
            <Column fill gap={2}>
              <Text weight="bold">{question}</Text>
              <Text color="secondary">{answer}</Text>
            </Column>
          </Row>
        </Card>
      ))}
    </Column>
  )
}

function Blocks({ answers }: Pick<Props, 'answers'>) {
  if (!answers.length) return null
  return (
    <Column gap={8}>
      <Numbered heading="Question :" lines={answers.map(({ question }) => question)} />
      <Numbered heading="Answer :" lines={answers.map(({ answer }) => answer.trim() || '-')} />
    </Column>
  )
}

function Pairs({ answers }: Pick<Props, 'answers'>) {
  if (!answers.length) return null
  return (
    <Column gap={8}>
      <Text variant="title">Question :</Text>
      {answers.map(({ question, answer }, index) => (
        <Column key={index}>
          <Text>{`${index + 1}. ${question}`}</Text>
          <Text color="secondary">{`Ans: ${answer}`}</Text>
        </Column>
      ))}
    </Column>
  )
}

const Numbered = ({ heading, lines }: { heading: string; lines: string[] }) => (
  <Column gap={2}>
    <Text variant="title">{heading}</Text>
    {lines.map((line, index) => (
      <Text key={index} color="secondary">{`${index + 1}. ${line}`}</Text>
    ))}
  </Column>
)

const variants = { cards: Cards, blocks: Blocks, pairs: Pairs }
