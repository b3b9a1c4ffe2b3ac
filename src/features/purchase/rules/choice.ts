import { stockLeft } from '@/features/product/rules/stock'
import { findVariant, readVarient, shownPrice, valuesOf } from '@/features/product/rules/variants'
import type { ProductDetails } from '@/features/product/types'
import { twoDecimals } from '@/toolkit/rules/money'
import type { VariantChoice } from '../types'

/** The price of one piece. Until a combination is complete it is the lowest, and after a first value the first one's. */
export function chosenPrice(product: ProductDetails, { multipleVariant }: VariantChoice) {
  const [first] = product.variants
  if (!first || !multipleVariant.length) return shownPrice(product)
  return twoDecimals((findVariant(product.variants, multipleVariant) ?? first).price)
}

/** How many pieces can be bought. Null until a combination is complete. */
export function chosenStock(product: ProductDetails, { multipleVariant }: VariantChoice) {
  const chosen = product.variants.length ? findVariant(product.variants, multipleVariant) : product
  return chosen ? stockLeft(chosen) : null
}

/** The field `varient` of an order or offer. Null if the product has variants and the choice names none of them. */
export function varientOf({ variants, oldVariants }: ProductDetails, { variant, multipleVariant }: VariantChoice) {
  if (oldVariants) {
    const { title, values } = oldVariants
    return variant && values.includes(variant) ? JSON.stringify([{ title, value: variant }]) : null
  }
  if (!variants.length) return ''
  const combination = findVariant(variants, multipleVariant)
  return combination ? JSON.stringify(combination) : null
}

/** The choice that such a field holds. */
export function choiceIn(varient: string | null | undefined): VariantChoice {
  const chosen = readVarient(varient)
  const values = valuesOf(chosen)
  return chosen.isCombination
    ? { variant: null, multipleVariant: values }
    : { variant: values[0] ?? null, multipleVariant: [] }
}
