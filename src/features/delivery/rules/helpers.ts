import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { constTypes } from '@/toolkit/rules/vocabulary'

export type HelperOption = (typeof constTypes.HELPER_OPTIONS)[number]

/** A choice that is no longer offered has to be made anew. */
export const helperRule = <Field extends string>(
  offered: readonly HelperOption[],
  chosen: HelperOption | null,
  field: Field,
): FieldRule<Field> => [offered.some(({ id }) => id === chosen?.id), 'Please select a Helper Option.', field]

/** The choices of who carries. A second helper has to be allowed. */
export const helperChoices = (allowsTwo: boolean): HelperOption[] =>
  constTypes.HELPER_OPTIONS.filter(({ helper }) => allowsTwo || helper === '0')
