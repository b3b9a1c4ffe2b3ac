import { expect, test } from 'vitest'
import { plainNumerals } from '@/toolkit/rules/plainNumerals'
import {
  asTyped,
  checkEmojiForDescribeText,
  keepDigits,
  toPhoneDigits,
  toUSPhoneNumber,
  ValidateInputNumberDot,
  ValidateInputTextAndSpace,
} from '@/toolkit/rules/validators'
import { keepTyped } from './keepTyped'

test.each<[string, (text: string) => string, number | undefined, string, string, string]>([
  ['a pasted code', keepDigits, 5, '', ' 07042-1234', '07042'],
  ['a pasted number of guests', keepDigits, 6, '', '100,000', '100000'],
  ['a pasted phone number', toUSPhoneNumber, 12, '', '+1 (973) 555-0102', '973-555-0102'],
  ['a phone number typed with its country’s 1', toUSPhoneNumber, 12, '197-355-5010', '197-355-50102', '973-555-0102'],
  ['a key at the end of a full field', keepDigits, 5, '07042', '070429', '07042'],
  ['a key in the middle of a full field', keepDigits, 5, '07042', '097042', '07042'],
  ['a key in the middle of a phone number', toPhoneDigits, 10, '9735550102', '93735550102', '9735550102'],
  ['another code in its place', keepDigits, 5, '07042', '08901', '08901'],
  [
    'a paste into a text that nearly fills it',
    asTyped(ValidateInputTextAndSpace),
    8,
    'Ann Ito',
    'Ann Lee Ito',
    'Ann LIto',
  ],
  ['a cut in a number from before the limit', toPhoneDigits, 10, '442079460958', '44207946095', '44207946095'],
  ['a wrong key in the middle', keepDigits, 5, '0704', '07x04', '0704'],
  ['a second dot', ValidateInputNumberDot, undefined, '12.50', '1.2.50', '12.50'],
  ['a key among both cents', (text) => plainNumerals(text, true), undefined, '12.34', '12.934', '12.34'],
  ['a cut in the middle', ValidateInputNumberDot, undefined, '12.50', '1.50', '1.50'],
  ['a key in a text from before the filter', checkEmojiForDescribeText, undefined, 'Hi 😀', 'Hi 😀!', 'Hi !'],
])('%s', (_, filter, maxLength, before, typed, kept) => {
  expect(keepTyped(typed, before, filter, maxLength)).toBe(kept)
})
