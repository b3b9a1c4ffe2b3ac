import { parseJSONList, parseJSONSafely } from '@/toolkit/rules/json'
import { twoDecimals } from '@/toolkit/rules/money'
import type { OldVariants, Product, ProductRow, ProductVariant } from '../types'

type VariantTexts = Partial<Pick<ProductRow, 'variants' | 'new_variants' | 'variants_type'>>

/** The combinations of a record. None unless they have prices. Some rows leave out `new_variants`, which adds the ids. */
export function readVariants({ variants, new_variants, variants_type }: VariantTexts): ProductVariant[] {
  const stored = variants && variants_type === 'new' ? parseJSONList<ProductVariant>(new_variants || variants) : []
  return stored[0]?.price ? stored.filter(Boolean) : []
}

/** The variants of an older listing. A purchase carries one value, so only the first group counts. */
export function readOldVariants({ variants, variants_type }: VariantTexts): OldVariants | null {
  const [first] = variants_type === 'new' ? [] : parseJSONList<Partial<OldVariants> | null>(variants)
  return first?.title && Array.isArray(first.values) ? { title: first.title, values: first.values } : null
}

/** The price of the cheapest combination, with two decimals. Null if none has a price. */
export function lowestPrice(variants: readonly Pick<ProductVariant, 'price'>[]): string | null {
  const prices = variants.map(({ price }) => parseFloat(price)).filter((price) => !Number.isNaN(price))
  return prices.length ? twoDecimals(Math.min(...prices)) : null
}

/** The price that a product is offered at before anything is chosen. */
export const shownPrice = ({ price, variants }: Pick<Product, 'price' | 'variants'>) => lowestPrice(variants) ?? price

type Combination = Pick<ProductVariant, 'fields'>

export const valuesOf = ({ fields }: Combination) => fields.map(({ value }) => value)

const beginsWith = (variant: Combination, values: readonly string[]) =>
  values.every((value, place) => variant.fields[place]?.value === value)

/** The combination with exactly these values. */
export const findVariant = <Variant extends Combination>(variants: readonly Variant[], values: readonly string[]) =>
  variants.find((variant) => variant.fields.length === values.length && beginsWith(variant, values))

/** The fields that can be chosen by now, each with the values that exist beside those chosen before it. */
export function variantFields(variants: readonly ProductVariant[], chosen: readonly string[]) {
  return (variants[0]?.fields ?? []).slice(0, chosen.length + 1).map(({ title }, place) => {
    const fitting = variants.filter((variant) => beginsWith(variant, chosen.slice(0, place)))
    return { title, values: [...new Set(fitting.flatMap(({ fields }) => fields[place]?.value ?? []))] }
  })
}

type Fields = ProductVariant['fields']

/** The `varient` of an order or offer: a whole combination, alone or in a list, or a list of one older variant's value. */
export function readVarient(varient: string | null | undefined): { fields: Fields; isCombination: boolean } {
  const [chosen] = [parseJSONSafely<Partial<ProductVariant & Fields[0]>>(varient)].flat()
  if (Array.isArray(chosen?.fields)) return { fields: chosen.fields.filter(Boolean), isCombination: true }
  const { title, value } = chosen ?? {}
  return { fields: title && value ? [{ title, value }] : [], isCombination: false }
}

/** What holds the count of an order’s or offer’s pieces: their combination, or else the product. Nothing if it was edited away. */
export function shelfOf<Whole, Variant extends Combination>(
  product: Whole,
  variants: readonly Variant[],
  varient: string | null | undefined,
) {
  const { fields, isCombination } = readVarient(varient)
  if (variants.length) return findVariant(variants, valuesOf({ fields }))
  return isCombination ? undefined : product
}
