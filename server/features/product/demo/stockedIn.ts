import type { Product } from '../products'

/** The values of a combination, its price and its stock. */
export type Combination = [values: string[], price: number, quantity: number]

/** A listing with combinations has no price or stock of its own, and names its lowest offer as a percentage off. */
export const byCombination = { price: '0', quantity: '-1', min_offer_amount: '30' }

/** The fields of a listing that is sold in these combinations. */
export const stockedIn = (product_id: string, titles: string[], combinations: Combination[]) =>
  ({
    ...byCombination,
    new_variants: combinations.map(([values, price, quantity], index) => ({
      varient_id: `${product_id}${index + 1}`,
      product_id,
      price: price.toFixed(2),
      quantity: String(quantity),
      fields: titles.map((title, place) => ({ title, value: values[place] ?? '' })),
    })),
  }) satisfies Partial<Product>
