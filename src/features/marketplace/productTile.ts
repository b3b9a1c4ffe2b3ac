import { parseJSONList } from '@/toolkit/json'
import { mediaOf } from '@/toolkit/media'
import { checkVariantSoldOut, getMinimumVariantPrice } from '@/toolkit/variants'
import { constTypes } from '@/toolkit/vocabulary'
import type { ProductRow, ProductVariant } from './types'

const { Sold, MarkedSold } = constTypes.productSetStatus

/** What a grid shows of a product: its whole dollars, whether any is left, and its first picture. */
export function productTile(row: ProductRow) {
  const variants = row.variants && row.variants_type === 'new' ? parseJSONList<ProductVariant>(row.new_variants) : []
  const priced = variants[0]?.price ? variants : []
  const price = Math.trunc(Number(row.price)) || Math.trunc(Number(getMinimumVariantPrice(priced))) || 0

  const isMarked = row.product_status === Sold || row.product_status === MarkedSold
  const isSoldOut = isMarked || (priced.length ? checkVariantSoldOut(priced) === 0 : Number(row.quantity) === 0)

  const [media] = mediaOf(row)
  return { price, isSoldOut, picture: media?.thumbnail ?? media?.uri, isVideo: media?.video ?? false }
}
