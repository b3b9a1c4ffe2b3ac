import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { NewPerformer } from '../form/types'

export const performerAddress = /^[a-z\d._%+-]{1,100}@[a-z\d.-]{1,100}\.[a-z]{2,63}$/i

const incomplete = 'All fields must be filled and emails must be valid.'

/** Each new performer needs a name and an e-mail address. The fields of a rule name the row by its place. */
export const performerRules = (rows: readonly NewPerformer[]) =>
  rows.flatMap(({ name, email }, index): FieldRule<string>[] => [
    [name.trim() !== '', incomplete, `name ${index}`],
    [performerAddress.test(email), incomplete, `email ${index}`],
  ])
