import { ProductHomeListFilterIDS } from '../rules/sorting'
import type { ProductQuery } from '../types'

/** The four lists of each product screen, in the order of their chips. */
export const productKinds = [
  { kind: 'all', label: 'All' },
  { kind: 'dropoff', label: 'Handmade' },
  { kind: 'shipping', label: 'Shipping' },
  { kind: 'local', label: 'Local' },
] as const

export type ProductKind = (typeof productKinds)[number]['kind']

/** The products of a screen: all, those of one category, or the results of a search. */
export type ProductSource =
  | { type: 'home' }
  | { type: 'category'; category_id: string }
  /** `round` counts the searches, so that the same words are asked for again. */
  | { type: 'search'; keyword: string; round: number }

export interface ProductFilter {
  /** The id of the sort order. */
  filter: string
  priceMin: string
  priceMax: string
  productCondition: string
}

export const noFilter: ProductFilter = {
  filter: ProductHomeListFilterIDS.NewestFirst,
  priceMin: '',
  priceMax: '',
  productCondition: '',
}

export interface Place {
  zipcode: string
  miles: number
}

/** The fields of a request for one page of products. A price range is only sent if both of its ends are set. */
export function buildProductQuery(
  source: ProductSource,
  kind: ProductKind,
  page: number,
  { filter, priceMin, priceMax, productCondition }: ProductFilter,
  { zipcode, miles }: Place,
): ProductQuery {
  return {
    ...(source.type === 'category' && { category_id: source.category_id }),
    ...(source.type === 'search' && { keyword: source.keyword.trim() }),
    filter,
    ...(priceMin && priceMax && { min_price: priceMin, max_price: priceMax }),
    ...(productCondition && { product_condition: productCondition }),
    ...(zipcode && { zipcode, unit: 'miles', radius: miles }),
    page,
    [kind]: '1',
  }
}
