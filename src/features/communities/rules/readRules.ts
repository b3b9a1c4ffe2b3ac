import { parseJSONList } from '@/toolkit/rules/json'
import type { RuleRecord } from '../types'

/** The rules come as a text within a text, and only the first entry of the outer one counts. */
export const readRules = (text: string | null): RuleRecord[] =>
  parseJSONList<RuleRecord>(parseJSONList<{ rules?: string } | null>(text)[0]?.rules)
