import type { Product } from '@/features/product/types'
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
export function tileContent({ price, quantity, product_status, variants, media: [first] }: Product) {
  const isMarked = product_status === Sold || product_status === MarkedSold
  const hasStock = variants.length ? checkVariantSoldOut(variants) > 0 : parseInt(quantity, 10) !== 0
  return {
    price: shortPrice(price, getMinimumVariantPrice(variants)),
    isSoldOut: isMarked || !hasStock,
    picture: first?.thumbnail ?? first?.uri,
    isVideo: first?.video ?? false,
  }
}
