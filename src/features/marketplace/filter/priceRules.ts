import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { ProductFilter } from '../list/productQuery'

type PriceRange = Pick<ProductFilter, 'priceMin' | 'priceMax'>

/**
 * What a price range must be, in the order in which it is checked. A lone dot is no price. Whoever wants it `asTyped` may look
 * for what costs up to $20, or just $20.
 */
export function priceRules({ priceMin, priceMax }: PriceRange, asTyped = false): FieldRule<keyof PriceRange>[] {
  const min = parseFloat(priceMin)
  const max = parseFloat(priceMax)
  return [
    [!Number.isNaN(min), 'Minimum price cannot be empty', 'priceMin'],
    [!Number.isNaN(max), 'Maximum price cannot be empty', 'priceMax'],
    [asTyped || priceMin !== '0', 'Minimum price cannot be 0', 'priceMin'],
    [asTyped || priceMax !== '0', 'Maximum price cannot be 0', 'priceMax'],
    [min <= max, 'Min cannot be greater than max.', 'priceMin'],
    [asTyped || min !== max, 'Min cannot be same as max.', 'priceMin'],
  ]
}
