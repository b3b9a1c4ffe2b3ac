import type { RestockedVariant } from '@/features/product/types'

/** Something in which the variants differ, such as their colour. The newest value stands first. */
export interface Dimension {
  title: string
  values: string[]
}

export interface VariantRow {
  /** Stays with the row while others come and go. */
  key: number
  /** One for each dimension. */
  values: string[]
  quantity: string
  price: string
  varient_id?: string
}

/** What the variant editor works on, until it is confirmed. The newest row stands first. */
export interface VariantSheet {
  dimensions: Dimension[]
  rows: VariantRow[]
}

const noDimension: Dimension = { title: '', values: [] }

export function sheetOf(variants: readonly RestockedVariant[]): VariantSheet {
  const rows = variants.map(({ fields, quantity, price, varient_id }, key) => {
    return { key, values: fields.map(({ value }) => value.trim()), quantity, price, varient_id }
  })
  const dimensions = variants[0]?.fields.map(({ title }, place) => ({
    title,
    values: [...new Set(rows.flatMap(({ values }) => values[place] ?? []))],
  }))
  return { dimensions: dimensions ?? [noDimension], rows }
}

export const combinationsOf = ({ dimensions, rows }: VariantSheet): RestockedVariant[] =>
  rows.map(({ varient_id, values, quantity, price }) => ({
    ...(varient_id && { varient_id }),
    fields: dimensions.map(({ title }, place) => ({ title, value: values[place] ?? '' })),
    quantity,
    price: price.trim(),
  }))

/** Rows don't survive the coming or going of the second dimension. */
export const withSecondDimension = ({ dimensions: [main = noDimension] }: VariantSheet, isOn: boolean) => ({
  dimensions: isOn ? [main, noDimension] : [main],
  rows: [],
})

export const haveSameValues = (one: readonly string[], other: readonly string[]) =>
  one.every((value, place) => value === other[place])

/** A value that was left empty makes no variant, and blanks around one make no other. */
const offeredBy = ({ values }: Dimension) => [...new Set(values.map((value) => value.trim()).filter(Boolean))]

/** The combinations that no row has yet, in the order in which they are added. */
export function unusedCombinations({ dimensions, rows }: VariantSheet) {
  const [main = [], second] = dimensions.map(offeredBy)
  const all = main.flatMap((first) => (second ? second.map((value) => [first, value]) : [[first]]))
  return all.filter((values) => !rows.some((row) => haveSameValues(row.values, values)))
}

/** Puts the next unused combination on top, if there is one. */
export function withNextRow(sheet: VariantSheet, { quantity, price } = { quantity: '', price: '' }): VariantSheet {
  const [values] = unusedCombinations(sheet)
  if (!values) return sheet
  const key = Math.max(-1, ...sheet.rows.map((row) => row.key)) + 1
  return { ...sheet, rows: [{ key, values, quantity, price }, ...sheet.rows] }
}

/** The list is never empty: when its last row goes, a blank first one comes. */
function withRows(sheet: VariantSheet, keeps: (row: VariantRow) => boolean) {
  const kept = { ...sheet, rows: sheet.rows.filter(keeps) }
  return kept.rows.length ? kept : withNextRow(kept)
}

/** After the values were edited: rows go whose value was renamed or removed. */
export const withOfferedRows = (sheet: VariantSheet) =>
  withRows(sheet, ({ values }) =>
    sheet.dimensions.every((dimension, place) => offeredBy(dimension).includes(values[place] ?? '')),
  )

export const withoutRow = (sheet: VariantSheet, key: number) => withRows(sheet, (row) => row.key !== key)

export const withRowChanged = (sheet: VariantSheet, key: number, changes: Partial<VariantRow>) => ({
  ...sheet,
  rows: sheet.rows.map((row) => (row.key === key ? { ...row, ...changes } : row)),
})

/** What a row can change one of its values to: main values with a combination to spare, or its main value's spare ones. */
export function choicesFor(sheet: VariantSheet, row: VariantRow, place: number) {
  const spare = unusedCombinations(sheet).filter(([main]) => place === 0 || main === row.values[0])
  return [...new Set(spare.flatMap((values) => values[place] ?? []))]
}
