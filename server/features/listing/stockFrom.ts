import { typedCents } from '@/features/listing/rules/priceRules'
import { largestQuantity, mostValues } from '@/features/listing/rules/stockLimits'
import type { VariantCombination } from '@/features/listing/types'
import { findVariant, valuesOf } from '@/features/product/rules/variants'
import type { ProductVariant } from '@/features/product/types'
import { commissionOn } from '@/features/purchase/rules/commission'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import type { Database } from '../../storage/database'
import { commissionBands } from '../product/commission'
import type { Product } from '../product/products'
import type { ListingFields } from './listingShape'

const distinct = (values: unknown[]) => new Set(values.map((value) => JSON.stringify(value))).size

/** The combinations of a form. They have the same titles, differ in their values, and have few of those in each place. */
export function combinationsOf({ variants }: ListingFields): VariantCombination[] {
  const rows = variants.map((row) => ({ ...row, fields: [...row.fields] }))
  if (distinct(rows.map(({ fields }) => fields.map(({ title }) => title))) > 1 || rows[0]?.fields.length === 0) {
    throw refuse('The variants are not valid.')
  }
  if (distinct(rows.map(valuesOf)) < rows.length) throw refuse('Duplicate variants are not allowed.')
  if ([0, 1].some((place) => distinct(rows.map((row) => valuesOf(row)[place] ?? '')) > mostValues)) {
    throw refuse(`A variant can have ${mostValues} values at most.`)
  }
  if (rows.some(({ quantity }) => Number(quantity) > largestQuantity)) {
    throw refuse(`Maximum quantity allowed is ${largestQuantity}.`)
  }
  return rows
}

/** No sale could be settled at a price for which there is no commission. */
function priceOf(typed: string) {
  const cents = typedCents(typed) ?? 0
  if (!commissionOn(cents / 100, commissionBands)) throw refuse('Enter a valid price.')
  return amountText(cents)
}

const quantityOf = (typed: string) => String(parseInt(typed, 10))

/** Prices and stock as a product keeps them, from a form that has passed its rules. */
export function stockFrom(db: Database, fields: ListingFields, product_id: string, before: ProductVariant[]) {
  const combinations = combinationsOf(fields)
  const minimum = fields.offers ? (typedCents(fields.min_offer_amount) ?? 0) : undefined
  if (!combinations.length) {
    return {
      price: priceOf(fields.price),
      quantity: quantityOf(fields.quantity),
      new_variants: [],
      min_offer_amount: minimum ? amountText(minimum) : '',
    } satisfies Partial<Product>
  }
  return {
    price: '0',
    quantity: '-1',
    // Orders and offers name a combination by its id.
    new_variants: combinations.map((row) => ({
      varient_id: findVariant(before, valuesOf(row))?.varient_id ?? db.newId(),
      product_id,
      price: priceOf(row.price),
      quantity: quantityOf(row.quantity),
      fields: row.fields,
    })),
    old_variants: [],
    // A percentage, here.
    min_offer_amount: minimum ? String(minimum / 100) : '',
  } satisfies Partial<Product>
}
