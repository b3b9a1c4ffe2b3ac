import { twoDecimals } from '@/toolkit/rules/money'

/** An amount or a percentage, as a form, a slider or a record holds it. */
type Figure = number | string

/**
 * What the customer of a voucher pays, and how the business and the platform share it. `percentage` is the platform's
 * share of the price. Each amount is rounded by itself, so the two shares may miss the price by a cent.
 */
export function optionAmounts(regularPrice: Figure, discount: Figure, percentage: Figure) {
  const price = Number(regularPrice)
  const buyer = price - price * (Number(discount) / 100)
  const seller = buyer - buyer * (Number(percentage) / 100)
  return {
    buyer_amount: twoDecimals(buyer),
    seller_amount: twoDecimals(seller),
    vicinora_amount: twoDecimals(buyer - seller),
  }
}
