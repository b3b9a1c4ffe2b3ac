import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { NewPerformer } from '../form/types'

export const performerAddress = /^[a-z\d._%+-]+@[a-z\d.-]+\.[a-z]{2,}$/i

/** Each new performer needs a name and an e-mail address. The fields of a rule name the row by its place. */
export const performerRules = (rows: readonly NewPerformer[]) =>
  rows.flatMap(({ name, email }, index): FieldRule<string>[] => [
    [name.trim() !== '', incomplete, `name ${index}`],
    [performerAddress.test(email), incomplete, `email ${index}`],
  ])

const incomplete = 'All fields must be filled and emails must be valid.'
