import type { Fields } from '@/core/fields'
import type { LocationRecord } from '@/core/types'
import { constTypes } from '@/toolkit/vocabulary'

/** The four lists that every grid screen offers, in the order of their chips. */
export const productKinds = [
  { kind: 'all', label: 'All' },
  { kind: 'dropoff', label: 'Handmade' },
  { kind: 'shipping', label: 'Shipping' },
  { kind: 'local', label: 'Local' },
] as const

export type ProductKind = (typeof productKinds)[number]['kind']

/** What a grid screen shows: everything, one category, or what a search finds. */
export type ProductSource =
  { type: 'home' } | { type: 'category'; category_id: string } | { type: 'search'; keyword: string }

export interface ProductFilter {
  /** Id of the sort. */
  filter: string
  priceMin: string
  priceMax: string
  productCondition: string
}

export const noFilter: ProductFilter = {
  filter: constTypes.ProductHomeListFilterIDS.NewestFirst,
  priceMin: '',
  priceMax: '',
  productCondition: '',
}

export interface Place {
  location: LocationRecord | null
  miles: number
}

/** What a page of products is asked with. A price counts only as a whole range. */
export function buildProductQuery(
  source: ProductSource,
  kind: ProductKind,
  page: number,
  { filter, priceMin, priceMax, productCondition }: ProductFilter,
  { location, miles }: Place,
): Fields {
  return {
    ...(source.type === 'category' && { category_id: source.category_id }),
    ...(source.type === 'search' && { keyword: source.keyword.trim() }),
    filter,
    ...(priceMin && priceMax && { min_price: priceMin, max_price: priceMax }),
    ...(productCondition && { product_condition: productCondition }),
    ...(location && { zipcode: location.zip, unit: 'miles', radius: miles }),
    page,
    [kind]: '1',
  }
}

/** Why a price range can't be used; null when it can. */
export function checkPriceRange(min: string, max: string): string | null {
  if (!min) return 'Minimum price cannot be empty'
  if (!max) return 'Maximum price cannot be empty'
  if (min === '0') return 'Minimum price cannot be 0'
  if (max === '0') return 'Maximum price cannot be 0'
  if (parseFloat(min) > parseFloat(max)) return 'Min cannot be greater than max.'
  return parseFloat(min) === parseFloat(max) ? 'Min cannot be same as max.' : null
}
