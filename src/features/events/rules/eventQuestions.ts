import { parseJSONList } from '@/toolkit/rules/json'
import type { Question } from '@/toolkit/rules/questions'

interface Questionnaire {
  /** Off, the host asks nothing for now, and the questions stay. */
  hasQuestions: boolean
  questions: readonly Question[]
}

/** What an event's host asks those who join. */
export const questionsOf = ({ hasQuestions, questions }: Questionnaire) => (hasQuestions ? questions : [])

/** The questions in a record's JSON text. A broken list counts as none. */
export const readQuestions = (json: unknown): Question[] =>
  parseJSONList<Partial<Question> | null>(json).flatMap((entry) =>
    typeof entry?.question === 'string'
      ? { ...entry, question: entry.question, required: String(entry.required) === '1' ? '1' : '0' }
      : [],
  )
