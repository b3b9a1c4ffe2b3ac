import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { ProductFilter } from '../list/productQuery'

type PriceRange = Pick<ProductFilter, 'priceMin' | 'priceMax'>

/**
 * What a price range must be, in the order in which it is checked. A lone dot is no price. Both ends belong to it, so that people
 * can look for what costs from 0 to $20, or just $20.
 */
export function priceRules({ priceMin, priceMax }: PriceRange): FieldRule<keyof PriceRange>[] {
  const min = parseFloat(priceMin)
  const max = parseFloat(priceMax)
  return [
    [!Number.isNaN(min), 'Minimum price cannot be empty', 'priceMin'],
    [!Number.isNaN(max), 'Maximum price cannot be empty', 'priceMax'],
    [min <= max, 'Min cannot be greater than max.', 'priceMin'],
  ]
}
