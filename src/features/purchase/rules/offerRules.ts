import type { ProductDetails } from '@/features/product/types'
import type { FieldRule } from '@/toolkit/rules/firstFailing'

/** The least that the seller would take for one piece. With combinations, the listing names the largest discount. */
function leastOffer({ min_offer_amount, variants }: ProductDetails, price: number) {
  const minimum = parseFloat(min_offer_amount)
  if (Number.isNaN(minimum)) return 0
  // Cut off where floating-point errors begin, so that an offer of exactly the minimum passes.
  return variants.length ? Number(((price * (100 - minimum)) / 100).toFixed(6)) : minimum
}

/** The checks of an amount that is offered for one piece. `price` is that of the chosen variant, see `chosenPrice`. */
export function offerRules(offerAmount: string, product: ProductDetails, price: string): FieldRule<'offerAmount'>[] {
  const [offer, most] = [parseFloat(offerAmount), parseFloat(price)]
  const least = leastOffer(product, most)
  return [
    [!Number.isNaN(offer), 'Offer amount cannot be empty.', 'offerAmount'],
    [offer !== 0, 'Offer amount cannot be 0.', 'offerAmount'],
    [offer >= least, 'Offered amount is lower than minimum Bid price of this product.', 'offerAmount', 5000],
    [offer <= most, 'Offered amount should be lower than or equal to product price.', 'offerAmount', 5000],
  ]
}
