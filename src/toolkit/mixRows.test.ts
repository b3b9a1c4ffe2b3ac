import { describe, expect, test } from 'vitest'
import { isAdRow, isSuggestionRow, mixRows, wholeLines, type MixedRow } from './mixRows'

const page = (length: number) => Object.freeze(Array.from({ length }, (_, index) => `r${index}`))
const ad = (name: string, ...mobile_index_no: (number | string)[]) => ({ mobile_index_no, ad: [{ image: name }] })
const tip = (name: string, ...mobile_index_no: (number | string)[]) => ({ mobile_index_no, title: name })

const show = (rows: MixedRow<string>[]) =>
  rows
    .map((row) => {
      if (isAdRow(row)) return row.adData.map(({ image }) => image).join('+')
      return isSuggestionRow(row) ? row.title : row
    })
    .join(' ')

describe('a list', () => {
  test.each([
    ['at the places named', 12, [ad('A', '3', '8')], [], 'r0 r1 r2 A r3 r4 r5 r6 A r7 r8 r9 r10 r11'],
    ['two ads at one place share a row', 4, [ad('A', 1), ad('B', 1)], [], 'r0 A+B r1 r2 r3'],
    ['an ad past the end closes the page, a suggestion is dropped', 3, [ad('A', 50)], [tip('S', 50)], 'r0 r1 r2 A'],
    ['a page of one row has one ad on top', 1, [ad('A', 7), ad('B', 0)], [], 'A r0'],
    ['an empty page shows the ad alone', 0, [ad('A', 3)], [tip('S', 0)], 'S A'],
    ['places that are none are left out', 4, [ad('A', 'x', 2), { mobile_index_no: '' }, null], [null], 'r0 r1 A r2 r3'],
    ['suggestions count the ads before them', 4, [ad('A', 1)], [tip('S', 2, 4)], 'r0 A S r1 S r2 r3'],
  ])('%s', (_, length, advData, suggestionData, mixed) => {
    expect(show(mixRows({ data: page(length), advData, suggestionData }))).toBe(mixed)
  })
})

describe('a grid of two columns', () => {
  test.each([
    ['each ad has a line', 12, [ad('A', 2, 6)], [], 'r0 r1 A r2 r3 A r4 r5 r6 r7 r8 r9 r10 r11'],
    ['one that falls in mid-line goes before that line', 10, [ad('A', 3)], [], 'r0 r1 A r2 r3 r4 r5 r6 r7 r8 r9'],
    ['a short odd page has room for one', 5, [ad('A', 2, 4)], [], 'r0 r1 A r2 r3 r4'],
    [
      'with a suggestion at its place the ad stays',
      10,
      [ad('A', 2)],
      [tip('S', 2)],
      'r0 r1 S A r2 r3 r4 r5 r6 r7 r8 r9',
    ],
    ['a second ad does not share a place', 10, [ad('A', 2), ad('B', 2)], [], 'r0 r1 A r2 r3 r4 r5 r6 r7 r8 r9'],
  ])('%s', (_, length, advData, suggestionData, mixed) => {
    expect(show(mixRows({ data: page(length), advData, suggestionData }, 'marketplace'))).toBe(mixed)
  })

  test('joined pages keep whole lines', () => {
    const first = mixRows({ data: page(3) }, 'marketplace')
    const second = mixRows({ data: page(4), advData: [ad('A', 0, 2)] }, 'marketplace')
    expect(show(wholeLines([...first, ...second]))).toBe('r0 r1 A A r2 r0 r1 r2 r3')
  })
})

test('a repeated ad keeps the server answer as it came', () => {
  const advData = [ad('A', 1), ad('B', 1)]
  const before = structuredClone(advData)
  mixRows({ data: page(4), advData })
  expect(advData).toEqual(before)
})
