import type { FieldRule } from '@/toolkit/rules/firstFailing'

/** `helper` counts the people beside the driver. */
export const HELPER_OPTIONS = [
  { id: '1', option: '1 Helper ( Driver )', helper: '0' },
  { id: '2', option: '2 Helpers', helper: '1' },
  { id: '3', option: '1 Helper + Seller helps at pickup & Buyer helps at dropoff', helper: '0' },
  { id: '4', option: '1 Helper + Buyer helps at pickup & dropoff', helper: '0' },
] as const

export type HelperOption = (typeof HELPER_OPTIONS)[number]

/** The helpers of a door-to-door delivery; a record names them by id or by text. */
export const helperOption = (stored: string | null | undefined) =>
  HELPER_OPTIONS.find(({ id, option }) => id === stored || option === stored) ?? HELPER_OPTIONS[0]

/** A choice that is no longer offered has to be made anew. */
export const helperRule = <Field extends string>(
  offered: readonly HelperOption[],
  chosen: HelperOption | null,
  field: Field,
): FieldRule<Field> => [offered.some(({ id }) => id === chosen?.id), 'Please select a Helper Option.', field]

/** The choices of who carries. A second helper has to be allowed. */
export const helperChoices = (allowsTwo: boolean): HelperOption[] =>
  HELPER_OPTIONS.filter(({ helper }) => allowsTwo || helper === '0')
