import { constTypes } from '@/toolkit/rules/vocabulary'

export type HelperOption = (typeof constTypes.HELPER_OPTIONS)[number]

/** The choices of who carries. A second helper has to be allowed. */
export const helperChoices = (allowsTwo: boolean): HelperOption[] =>
  constTypes.HELPER_OPTIONS.filter(({ helper }) => allowsTwo || helper === '0')
