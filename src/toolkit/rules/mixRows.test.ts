import { describe, expect, test } from 'vitest'
import { isAdRow, isSuggestionRow, mixRows, wholeLines, type MixedRow } from './mixRows'

const page = (length: number) => Object.freeze(Array.from({ length }, (_, index) => `r${index}`))
const ad = (name: string, ...mobile_index_no: (number | string)[]) => ({ mobile_index_no, ad: [{ image: name }] })
const suggestion = (name: string, ...mobile_index_no: (number | string)[]) => ({ mobile_index_no, title: name })

const show = (rows: MixedRow<string>[]) =>
  rows
    .map((row) => {
      if (isAdRow(row)) return row.adData.map(({ image }) => image).join('+')
      return isSuggestionRow(row) ? row.title : row
    })
    .join(' ')

describe('a list', () => {
  test.each([
    ['ads are inserted at their positions', 12, [ad('A', '3', '8')], [], 'r0 r1 r2 A r3 r4 r5 r6 A r7 r8 r9 r10 r11'],
    ['two ads at the same position share a row', 4, [ad('A', 1), ad('B', 1)], [], 'r0 A+B r1 r2 r3'],
    ['an ad past the end is appended, a suggestion is dropped', 3, [ad('A', 50)], [suggestion('S', 50)], 'r0 r1 r2 A'],
    ['a page with one row has one ad, at the top', 1, [ad('A', 7), ad('B', 0)], [], 'A r0'],
    ['an empty page shows each entry once', 0, [ad('A', 3)], [suggestion('S', 0)], 'S A'],
    ['invalid positions are ignored', 4, [ad('A', 'x', 2), { mobile_index_no: '' }, null], [null], 'r0 r1 A r2 r3'],
    [
      'positions of suggestions count the ads before them',
      4,
      [ad('A', 1)],
      [suggestion('S', 2, 4)],
      'r0 A S r1 S r2 r3',
    ],
  ])('%s', (_, length, advData, suggestionData, mixed) => {
    expect(show(mixRows({ data: page(length), advData, suggestionData }))).toBe(mixed)
  })
})

describe('a grid of two columns', () => {
  test.each([
    ['an ad takes a whole line', 12, [ad('A', 2, 6)], [], 'r0 r1 A r2 r3 A r4 r5 r6 r7 r8 r9 r10 r11'],
    ['an ad in the middle of a line moves before it', 10, [ad('A', 3)], [], 'r0 r1 A r2 r3 r4 r5 r6 r7 r8 r9'],
    ['a short page with an odd number of rows shows an ad once', 5, [ad('A', 2, 4)], [], 'r0 r1 A r2 r3 r4'],
    [
      'an ad and a suggestion can have the same position',
      10,
      [ad('A', 2)],
      [suggestion('S', 2)],
      'r0 r1 S A r2 r3 r4 r5 r6 r7 r8 r9',
    ],
    [
      'a second ad at the same position is dropped',
      10,
      [ad('A', 2), ad('B', 2)],
      [],
      'r0 r1 A r2 r3 r4 r5 r6 r7 r8 r9',
    ],
  ])('%s', (_, length, advData, suggestionData, mixed) => {
    expect(show(mixRows({ data: page(length), advData, suggestionData }, 'marketplace'))).toBe(mixed)
  })

  test('products in one line stay together when pages are joined', () => {
    const first = mixRows({ data: page(3) }, 'marketplace')
    const second = mixRows({ data: page(4), advData: [ad('A', 0, 2)] }, 'marketplace')
    expect(show(wholeLines([...first, ...second]))).toBe('r0 r1 A A r2 r0 r1 r2 r3')
  })
})

test('the answer of the server is not changed', () => {
  const advData = [ad('A', 1), ad('B', 1)]
  const before = structuredClone(advData)
  mixRows({ data: page(4), advData })
  expect(advData).toEqual(before)
})
