import type { FieldRule } from './firstFailing'
import { parseJSONList } from './json'

/** What the host of an event or a community asks those who want to join. */
export interface Question {
  question: string
  required: '0' | '1'
}

export interface AnsweredQuestion {
  question: string
  /** As typed; empty where an optional question was passed over. */
  answer: string
}

export const isRequired = ({ required }: Question) => required === '1'

const isFilled = (text: string) => text.trim() !== ''

/** No question may be blank, not even an optional one. The field of a rule is its question's place in the list. */
export const questionRules = (questions: readonly Question[]) =>
  questions.map(({ question }, index): FieldRule<string> => [
    isFilled(question),
    'All fields must be filled.',
    `${index}`,
  ])

/** Required questions need their answer. The field of a rule is its question's place in the list. */
export const answerRules = (answers: readonly (Question & AnsweredQuestion)[]) =>
  answers.map((asked, index): FieldRule<string> => [
    !isRequired(asked) || isFilled(asked.answer),
    'Please fill all required fields!',
    `${index}`,
  ])

/** The answers that a record holds as JSON text. Other people's apps wrote it, so it may be anything. */
export const readAnswers = (json: unknown): AnsweredQuestion[] =>
  parseJSONList<{ question?: unknown; answer?: unknown } | null>(json).flatMap((entry) =>
    typeof entry?.question === 'string'
      ? { question: entry.question, answer: typeof entry.answer === 'string' ? entry.answer : '' }
      : [],
  )
