import { productApi } from '@/core/api/endpoints'
import type { PromoRecord } from '@/features/purchase/types'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { cents, choice, text } from '../../api/fields'

/** Amounts are cents. */
interface PromoCode {
  discountOn: (price: number) => number
  /** The least that the items have to cost. */
  from?: number
  hasExpired?: boolean
}

const percent = (share: number) => (price: number) => Math.round((price * share) / 100)

const promoCodes = new Map<string, PromoCode>([
  ['WELCOME10', { discountOn: percent(10) }],
  ['FIVEOFF', { discountOn: () => 500, from: 2000 }],
  ['SUMMER', { discountOn: percent(15), hasExpired: true }],
])

/**
 * What a code makes of the items' amount, given in cents. Refuses a code that doesn't count. One that has expired still
 * counts for an order that was placed with it.
 */
export function applyPromoCode(code: string, price: number, { evenIfExpired = false } = {}): Required<PromoRecord> {
  const promo = promoCodes.get(code.trim().toUpperCase())
  if (!promo) throw refuse('This promo code is not valid.')
  if (promo.hasExpired && !evenIfExpired) throw refuse('This promo code has expired.')
  if (promo.from && price < promo.from) throw refuse(`This promo code needs items for $ ${amountText(promo.from)}.`)
  const discount = promo.discountOn(price)
  return { product_price: amountText(price - discount), discount_amount: amountText(discount) }
}

export const promoEndpoints = [
  signedIn(
    productApi.ADD_PROMOCDE,
    { promocode: text(100), price: cents, expiry_check: choice('0', '1').or('1') },
    ({ fields }) => applyPromoCode(fields.promocode, fields.price, { evenIfExpired: fields.expiry_check === '0' }),
  ),
]
