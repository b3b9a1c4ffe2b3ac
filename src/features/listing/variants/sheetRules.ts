import type { FieldRule, Rule } from '@/toolkit/rules/firstFailing'
import { ValidationOfDecimalPrice } from '@/toolkit/rules/validators'
import { fewestPieces } from '../rules/priceRules'
import { largestQuantity } from '../rules/stockLimits'
import type { VariantCombination } from '../types'
import { haveSameValues, type Dimension, type VariantRow } from './variantSheet'

const noTitle = (place: number) => (place === 0 ? 'Please enter title.' : 'Please enter sub title.')
const noValue = 'Please enter valid value.'

/** Only the newest value is checked: the others were when they were the newest. */
export const repeatsValue = ({ values: [newest, ...others] }: Dimension) =>
  others.some((value) => value.trim() === newest?.trim())

/** Whether a dimension takes another value. */
export const newValueRules = (dimension: Dimension, place: number): Rule[] => [
  [dimension.title.trim() !== '', noTitle(place)],
  [!repeatsValue(dimension), 'Already entered.'],
  [dimension.values[0]?.trim() !== '', noValue],
]

export const dimensionRules = (dimensions: readonly Dimension[]) =>
  dimensions.flatMap((dimension, place): FieldRule<string>[] => [
    [dimension.title.trim() !== '', noTitle(place), `title ${place}`],
    [!!dimension.values[0]?.trim(), noValue, `values ${place}`],
    [!repeatsValue(dimension), 'Duplicate entries found.', `values ${place}`],
  ])

const mayBeZero = 'Please check one or more variations quantity or price may be 0.'

function amountRules({ key, quantity, price }: VariantRow, least: number): FieldRule<string>[] {
  const count = /^\d+$/.test(quantity) ? Number(quantity) : -1
  return [
    [count >= least, mayBeZero, `quantity ${key}`],
    [count <= largestQuantity, `Maximum quantity allowed is ${largestQuantity}.`, `quantity ${key}`],
    [ValidationOfDecimalPrice(price.trim()) && Number(price) > 0, mayBeZero, `price ${key}`],
  ]
}

/** Whether the list takes another row. `listed` are the combinations that an edited listing has. */
export const newRowRules = ([top]: readonly VariantRow[], listed: readonly VariantCombination[] = []) =>
  top ? amountRules(top, fewestPieces(top.values, listed)) : []

/** Every row needs a price and a quantity. Below the top one, that may be 0: the combination is sold out. */
export function rowRules(rows: readonly VariantRow[], listed: readonly VariantCombination[] = []): FieldRule<string>[] {
  const isRepeated = (row: VariantRow) =>
    rows.some((other) => other !== row && haveSameValues(other.values, row.values))
  return [
    [rows.length > 0, 'Please add values.', 'rows'],
    ...rows.map((row): FieldRule<string> => [
      !isRepeated(row),
      'Duplicate variants are not allowed.',
      `values ${row.key}`,
    ]),
    ...rows.flatMap((row, index) => amountRules(row, index === 0 ? fewestPieces(row.values, listed) : 0)),
  ]
}
