import { isSoldOut } from '@/features/product/rules/stock'
import { shownPrice } from '@/features/product/rules/variants'
import type { Product } from '@/features/product/types'

/** A price without its cents, unless they are all there is. */
function shortPrice(price: string) {
  const amount = Number(price) || 0
  return amount > 0 && amount < 1 ? amount.toFixed(2) : String(Math.trunc(amount))
}

/** What a tile shows of a product. */
export function tileContent(product: Product) {
  const [first] = product.media
  return {
    price: shortPrice(shownPrice(product)),
    isSoldOut: isSoldOut(product),
    picture: first?.thumbnail ?? first?.uri,
    isVideo: first?.video ?? false,
  }
}
