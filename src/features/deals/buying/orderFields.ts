import type { PaymentFields, SenderFields } from '@/features/payments/types'
import type { ChosenOption } from '../page/useChosenOptions'
import type { DealOptionRecord, DealOrderFields, DealQuote } from '../types'

interface Order {
  /** In the order in which they were chosen. */
  chosen: readonly ChosenOption[]
  /** All options of the deal. */
  options: readonly DealOptionRecord[]
  quote: DealQuote
  buyer_id: string
  sender: SenderFields
  payment: PaymentFields
}

/** An order names its options one by one, and all else as the server has priced it. */
export function orderFields({ chosen, options, quote, buyer_id, sender, payment }: Order): DealOrderFields {
  const records = chosen.map(({ id }) => options.find((option) => option.id === id))
  const each = (field: keyof DealOptionRecord) => records.map((record) => record?.[field] ?? '')
  const { phase: _, ...place } = sender
  return {
    'option_id[]': chosen.map(({ id }) => id),
    'option_name[]': each('option_title'),
    'reg_price[]': each('regular_price'),
    'option_quantity[]': chosen.map(({ qty }) => qty),
    'buyer_paid_amount[]': each('buyer_amount'),
    'option_vicinora_amount[]': each('vicinora_amount'),
    'option_seller_amount[]': each('seller_amount'),
    'discount_per[]': each('discount_percentage'),
    ...place,
    seller_id: quote.user_id,
    buyer_id,
    deals_id: quote.deals_id,
    quantity: quote.total_quantity,
    seller_amount: quote.total_seller_amount,
    buyer_amount: quote.total_amount,
    vicinora_amount: quote.total_vicinora_amount,
    ...payment,
  }
}
