import type { FieldRule } from './firstFailing'
import { parseJSONList } from './json'
import { isOn } from './presence'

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

export const isRequired = ({ required }: Question) => isOn(required)

const isFilled = (text: string) => text.trim() !== ''

/**
 * No question may be blank, not even an optional one. The field of a rule is its question's place in the list. A form that has
 * other fields as well says which it means (`ofForm`).
 */
export const questionRules = (questions: readonly Question[], ofForm?: boolean) =>
  questions.map(({ question }, index): FieldRule<string> => [
    isFilled(question),
    ofForm ? 'All question fields must be filled.' : 'All fields must be filled.',
    `${index}`,
  ])

/**
 * Gives each question its answer, wherever it stood when it was answered, or none if it wasn't asked then. `left` is what
 * was written for questions that aren't asked any more.
 */
export function matchAnswers<Asked extends Question>(questions: readonly Asked[], given: readonly AnsweredQuestion[]) {
  const left = [...given]
  const answered = questions.map((asked) => {
    const place = left.findIndex(({ question }) => question.trim() === asked.question.trim())
    return { ...asked, answer: place < 0 ? undefined : left.splice(place, 1)[0]?.answer }
  })
  return { answered, left: left.filter(({ answer }) => isFilled(answer)) }
}

/**
 * Every question has been asked, so that no answer to one that was reworded meanwhile gets lost, and required ones need
 * their answer. The field of a rule is its question's place in the list.
 */
export const answerRules = (answers: readonly (Question & { answer: string | undefined })[]) =>
  answers.flatMap((asked, index): FieldRule<string>[] => [
    [asked.answer !== undefined, 'The questions have changed. Please answer them.', `${index}`],
    [!isRequired(asked) || isFilled(asked.answer ?? ''), 'Please fill all required fields!', `${index}`],
  ])

/** The answers that a record holds as JSON text. Other people's apps wrote it, so it may be anything. */
export const readAnswers = (json: unknown): AnsweredQuestion[] =>
  parseJSONList<{ question?: unknown; answer?: unknown } | null>(json).flatMap((entry) =>
    typeof entry?.question === 'string'
      ? { question: entry.question, answer: typeof entry.answer === 'string' ? entry.answer : '' }
      : [],
  )
