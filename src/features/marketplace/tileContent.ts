import type { ProductRow, ProductVariant } from '@/features/product/types'
import { parseJSONList } from '@/toolkit/rules/json'
import { mediaOf } from '@/toolkit/rules/media'
import { checkVariantSoldOut, getMinimumVariantPrice } from '@/toolkit/rules/variants'
import { constTypes } from '@/toolkit/rules/vocabulary'

const { Sold, MarkedSold } = constTypes.productSetStatus

/** The first price of at least a dollar, without its cents. If there is none, the first above zero, with cents. */
function shortPrice(...prices: (string | number)[]) {
  const amounts = prices.map(Number)
  const whole = amounts.find((amount) => amount >= 1)
  return whole ? String(Math.trunc(whole)) : (amounts.find((amount) => amount > 0)?.toFixed(2) ?? '0')
}

/** What a tile shows of a product. */
export function tileContent(row: ProductRow) {
  const variants = row.variants && row.variants_type === 'new' ? parseJSONList<ProductVariant>(row.new_variants) : []
  const priced = variants[0]?.price ? variants : []
  const price = shortPrice(row.price, getMinimumVariantPrice(priced))

  const isMarked = row.product_status === Sold || row.product_status === MarkedSold
  const isSoldOut = isMarked || (priced.length ? checkVariantSoldOut(priced) === 0 : parseInt(row.quantity, 10) === 0)

  const [media] = mediaOf(row)
  return { price, isSoldOut, picture: media?.thumbnail ?? media?.uri, isVideo: media?.video ?? false }
}
