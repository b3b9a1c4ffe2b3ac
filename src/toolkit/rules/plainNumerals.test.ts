import { expect, test } from 'vitest'
import { plainNumerals } from './plainNumerals'

test.each([
  ['a point', '52.50', false, '52.50'],
  ['a comma for thousands', '1,25', false, '1,25'],
  ['a comma for cents', '52,50', true, '52.50'],
  ['a comma that has just been typed', '52,', true, '52.'],
  ['a third decimal', '1.250', true, '1.25'],
  ['a phone number with points', '973.555.0102', true, '973.555.0102'],
  ['a pasted price with both', '1,250.50', true, '1,250.50'],
  ['a pasted price as it is written there', '1.001.250,50', true, '1001250.50'],
  ['the same with its currency', '1.250,50 €', true, '1250.50 €'],
  ['Arabic digits', '٠١٢٣٤٥٦٧٨٩٫٥', false, '0123456789.5'],
  ['Persian digits', '۰۱۲۳۴۵۶۷۸۹', false, '0123456789'],
])('%s', (_, typed, hasComma, plain) => expect(plainNumerals(typed, hasComma)).toBe(plain))
