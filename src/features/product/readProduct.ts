import { parseJSONList } from '@/toolkit/rules/json'
import { mediaOf } from '@/toolkit/rules/media'
import type { Product, ProductRow, ProductVariant } from './types'

/** A product as the server sends it, in a list or alone, as a plain record. Null if it has no id. */
export function readProduct(row: Partial<ProductRow>): Product | null {
  const id = row.product_id || row.prodict_id
  if (!id) return null
  const variants = row.variants && row.variants_type === 'new' ? parseJSONList<ProductVariant>(row.new_variants) : []
  return {
    product_id: String(id),
    user_id: String(row.user_id ?? ''),
    name: String(row.name ?? ''),
    price: String(row.price ?? ''),
    quantity: String(row.quantity ?? ''),
    product_status: String(row.product_status ?? ''),
    variants: variants[0]?.price ? variants.filter(Boolean) : [],
    media: mediaOf(row),
  }
}
