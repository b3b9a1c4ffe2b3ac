import { firstFailing, type Rule } from '@/toolkit/rules/firstFailing'
import { refuse } from './answers'

/** Refuses in the words of the first rule that fails. They are those of the app's own forms: a request need not come from one. */
export function check(rules: readonly Rule[]) {
  const problem = firstFailing(rules)
  if (problem) throw refuse(problem)
}
