import { parseJSONList } from '@/toolkit/rules/json'
import type { Question } from '@/toolkit/rules/questions'

interface Questionnaire {
  /** "0" if the host asks nothing for now; the questions stay. */
  questionnaire_enable: string
  /** JSON text: `Question[]`. */
  questionnaire: string
}

/** What an event's host asks those who join. A broken list counts as none. */
export function questionsOf(settings: Questionnaire | null | undefined): Question[] {
  if (!settings || settings.questionnaire_enable === '0') return []
  return parseJSONList<Partial<Question> | null>(settings.questionnaire).flatMap((entry) =>
    typeof entry?.question === 'string'
      ? { question: entry.question, required: String(entry.required) === '1' ? '1' : '0' }
      : [],
  )
}
