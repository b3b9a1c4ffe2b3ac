import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { dimensionRules, newRowRules, newValueRules, rowRules } from './sheetRules'
import {
  choicesFor,
  combinationsOf,
  sheetOf,
  withNextRow,
  withOfferedRows,
  withoutRow,
  type VariantRow,
  type VariantSheet,
} from './variantSheet'

const color = { title: 'Color', values: ['Blue', 'Red'] }
const size = { title: 'Size', values: ['M', 'S'] }
const withRows = (count: number, sheet: VariantSheet = { dimensions: [color, size], rows: [] }): VariantSheet =>
  count ? withRows(count - 1, withNextRow(sheet, { quantity: '2', price: '5' })) : sheet
const names = ({ rows }: VariantSheet) => rows.map(({ values }) => values.join(' '))

test('each new row takes the next unused combination and goes on top, until there is none', () => {
  expect(names(withRows(5))).toEqual(['Red S', 'Red M', 'Blue S', 'Blue M'])
})

test('a renamed value drops its rows, a renamed title retitles them, and a blank value makes none', () => {
  const edited = withOfferedRows({
    ...withRows(3),
    dimensions: [{ title: 'Glaze', values: ['Sky', '', 'Red', 'Sky '] }, size],
  })
  const fields = [
    { title: 'Glaze', value: 'Red' },
    { title: 'Size', value: 'M' },
  ]
  expect(combinationsOf(edited)).toEqual([{ fields, quantity: '2', price: '5' }])
  expect(names(withRows(9, edited))).toEqual(['Red S', 'Sky S', 'Sky M', 'Red M'])
})

test('removing the last row brings a blank first one', () => {
  expect(withoutRow(withRows(1), 0).rows).toMatchObject([{ values: ['Blue', 'M'], quantity: '', price: '' }])
})

test('stored combinations come back as they were, ids included', () => {
  const stored = combinationsOf(withRows(3)).map((row, index) => ({ ...row, varient_id: `7${index}` }))
  expect(sheetOf(stored).dimensions.map(({ values }) => values)).toEqual([
    ['Red', 'Blue'],
    ['M', 'S'],
  ])
  const withBlanks = stored.map((row) => ({
    ...row,
    fields: row.fields.map(({ title, value }) => ({ title, value: `${value} ` })),
  }))
  expect(combinationsOf(withOfferedRows(sheetOf(withBlanks)))).toEqual(stored)
})

test('a row chooses among the values that have a combination to spare', () => {
  const sheet = withRows(3)
  const [red, blue] = sheet.rows as [VariantRow, VariantRow]
  expect([choicesFor(sheet, blue, 0), choicesFor(sheet, blue, 1), choicesFor(sheet, red, 1)]).toEqual([
    ['Red'],
    [],
    ['S'],
  ])
})

test.each([
  ['', ['Blue'], 'Please enter title.', 'Please enter title.'],
  ['Color', [], undefined, 'Please enter valid value.'],
  ['Color', ['', 'Red'], 'Please enter valid value.', 'Please enter valid value.'],
  ['Color', ['', ''], 'Already entered.', 'Please enter valid value.'],
  ['Color', ['Red ', 'Blue', 'Red'], 'Already entered.', 'Duplicate entries found.'],
  ['Color', ['Red', ''], undefined, undefined],
])('%j with %j: adding says %j, going on %j', (title, values, adding, goingOn) => {
  expect(firstFailing(newValueRules({ title, values }, 0))).toBe(adding)
  expect(firstFailing(dimensionRules([{ title, values }]))).toBe(goingOn)
})

const mayBeZero = 'Please check one or more variations quantity or price may be 0.'
const tooMany = 'Maximum quantity allowed is 10.'
const row = (key: number, quantity = '1', price = '5', value = String(key)) => ({
  key,
  values: [value],
  quantity,
  price,
})

test.each([
  ['10', '5.50', undefined, undefined],
  ['0', '5', mayBeZero, undefined],
  ['', '5', mayBeZero, mayBeZero],
  ['x', '5', mayBeZero, mayBeZero],
  ['12', '5', tooMany, tooMany],
  ...['', '0', '0.00', '5.', '5.555', '-5'].map((price) => ['1', price, mayBeZero, mayBeZero] as const),
] as const)('quantity %j at %j: on top %j, below %j', (quantity, price, onTop, below) => {
  expect(firstFailing(rowRules([row(1, quantity, price), row(0)]))).toBe(onTop)
  expect(firstFailing(rowRules([row(1), row(0, quantity, price)]))).toBe(below)
})

test('a combination that sales have emptied stops neither its list nor the next row', () => {
  const [soldOut] = combinationsOf({ dimensions: [color], rows: [row(1, '0')] })
  for (const rules of [rowRules, newRowRules]) {
    expect(firstFailing(rules([row(1, '0')], [soldOut!]))).toBeUndefined()
    expect(firstFailing(rules([row(1, '0', '0')], [soldOut!]))).toBe(mayBeZero)
  }
})

test('two rows with the same values are refused only when they are confirmed', () => {
  const rows = [row(1, '1', '5', 'Red'), row(0, '1', '5', 'Red')]
  expect(firstFailing(newRowRules(rows))).toBeUndefined()
  expect(firstFailing(rowRules(rows))).toBe('Duplicate variants are not allowed.')
})
