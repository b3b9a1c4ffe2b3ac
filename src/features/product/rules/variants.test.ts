import { expect, test } from 'vitest'
import { combinations } from '../testing'
import { findVariant, lowestPrice, readOldVariants, readVariants, variantFields } from './variants'

const stored = JSON.stringify(combinations(['A', '5', '1']))
const groups = '[{"title":"Size","values":["s","m"]},{"title":"Colour","values":["red"]}]'

test.each([
  ['combinations', { variants: stored, new_variants: stored, variants_type: 'new' }, 1, null],
  ['combinations of a row without their ids', { variants: stored, variants_type: 'new' }, 1, null],
  ['combinations that the listing never sent', { variants: '', new_variants: stored, variants_type: 'new' }, 0, null],
  ['combinations without a price', { variants: stored, new_variants: '[{}]', variants_type: 'new' }, 0, null],
  ['a broken text', { variants: '[{', new_variants: '[{', variants_type: 'new' }, 0, null],
  ['the older format', { variants: groups, variants_type: 'old' }, 0, { title: 'Size', values: ['s', 'm'] }],
  ['a group without a title', { variants: '[{"title":"","values":["s"]}]', variants_type: 'old' }, 0, null],
  ['nothing', {}, 0, null],
])('reads %s', (_, record, count, old) => {
  expect(readVariants(record)).toHaveLength(count)
  expect(readOldVariants(record)).toEqual(old)
})

test('prices are compared as numbers', () => {
  expect(lowestPrice([{ price: '100' }, { price: '9.5' }, { price: '' }, { price: '20' }])).toBe('9.50')
  expect(lowestPrice([])).toBeNull()
})

const shirts = combinations(['A x', '5', '1'], ['B x', '6', '1'], ['A y', '7', '1'])

test.each([
  [[], [['A', 'B']]],
  [
    ['A'],
    [
      ['A', 'B'],
      ['x', 'y'],
    ],
  ],
  [
    ['B', 'x'],
    [['A', 'B'], ['x']],
  ],
])('after %j the lists are %j', (chosen, lists) =>
  expect(variantFields(shirts, chosen).map(({ values }) => values)).toEqual(lists),
)

test('a combination is found by all of its values', () => {
  expect(findVariant(shirts, ['A', 'y'])?.price).toBe('7')
  for (const values of [[], ['A'], ['B', 'y']]) expect(findVariant(shirts, values)).toBeUndefined()
})
