import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { toCents } from '@/toolkit/rules/money'
import type { ListingDraft } from '../types'
import { largestQuantity } from './stockLimits'

/** What was typed as an amount, in cents. Null for a text that is no number, such as ".". */
export const typedCents = (text: string) => (/\d/.test(text) && Number(text) >= 0 ? toCents(Number(text)) : null)

type Priced = Pick<ListingDraft, 'productPrice' | 'productQuantity' | 'variants' | 'productAttributes'>

/** Combinations have their own prices and stock, and then the listing's own don't count. */
export function priceRules(draft: Priced, { hasPlace }: { hasPlace: boolean }): FieldRule<keyof ListingDraft>[] {
  const { variants, productAttributes } = draft
  const hasVariants = variants.length > 0
  const price = typedCents(draft.productPrice)
  const quantity = parseInt(draft.productQuantity, 10)
  return [
    [
      variants.every((variant) => typedCents(variant.price) && Number(variant.quantity) > 0),
      'Please check your variants quantity or price it may be 0.',
      'variants',
    ],
    [hasVariants || price !== null, 'Price cannot be empty.', 'productPrice'],
    [hasVariants || price !== 0, 'Price cannot be 0.', 'productPrice'],
    [hasVariants || !Number.isNaN(quantity), 'Quantity cannot be empty.', 'productQuantity'],
    [hasVariants || quantity > 0, 'Quantity cannot be 0.', 'productQuantity'],
    [hasVariants || quantity <= largestQuantity, `Quantity cannot be more than ${largestQuantity}.`, 'productQuantity'],
    [hasPlace, 'Please select product location.', 'productLocation'],
    [
      productAttributes.every(({ value }) => value),
      'Please select appropriate values for attributes.',
      'productAttributes',
    ],
  ]
}
