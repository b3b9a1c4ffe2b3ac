import { stockLeft } from '@/features/product/rules/stock'
import { findVariant, valuesOf } from '@/features/product/rules/variants'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { toCents } from '@/toolkit/rules/money'
import type { ListingDraft, VariantCombination } from '../types'
import { largestQuantity } from './stockLimits'

/** What was typed as an amount, in cents. Null for a text that is no number, such as ".". */
export const typedCents = (text: string) => (/\d/.test(text) && Number(text) >= 0 ? toCents(Number(text)) : null)

/** How many pieces a combination needs. One that sales have emptied may stay so, while all else is edited. */
export const fewestPieces = (values: readonly string[], listed: readonly VariantCombination[]) =>
  Number(findVariant(listed, values)?.quantity) === 0 ? 0 : 1

type Priced = Pick<ListingDraft, 'productPrice' | 'productQuantity' | 'variants'>

interface Circumstances {
  hasPlace: boolean
  /** The combinations that an edited listing has by now. */
  listed: readonly VariantCombination[]
}

/** Combinations have their own prices and stock, and then the listing's own don't count. */
export function priceRules(draft: Priced, { hasPlace, listed }: Circumstances): FieldRule<keyof ListingDraft>[] {
  const { variants } = draft
  const hasVariants = variants.length > 0
  const isOffered = (variant: VariantCombination) =>
    !!typedCents(variant.price) && parseInt(variant.quantity, 10) >= fewestPieces(valuesOf(variant), listed)
  const price = typedCents(draft.productPrice)
  const quantity = parseInt(draft.productQuantity, 10)
  return [
    [
      !hasVariants || (variants.every(isOffered) && stockLeft({ quantity: '', variants }) > 0),
      'Please check your variants quantity or price it may be 0.',
      'variants',
    ],
    [hasVariants || price !== null, 'Price cannot be empty.', 'productPrice'],
    [hasVariants || price !== 0, 'Price cannot be 0.', 'productPrice'],
    [hasVariants || !Number.isNaN(quantity), 'Quantity cannot be empty.', 'productQuantity'],
    [hasVariants || quantity > 0, 'Quantity cannot be 0.', 'productQuantity'],
    [hasVariants || quantity <= largestQuantity, `Quantity cannot be more than ${largestQuantity}.`, 'productQuantity'],
    [hasPlace, 'Please select product location.', 'productLocation'],
  ]
}
