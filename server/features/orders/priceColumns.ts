import type { ProductDetails } from '@/features/product/types'
import type { checkoutAmounts } from '@/features/purchase/rules/checkoutAmounts'
import { commissionFields } from '@/features/purchase/rules/commission'
import { toCents } from '@/toolkit/rules/money'

/** What the checkout has worked out, as an order keeps it: in cents, and with the commission on one piece. */
export function priceColumns({ commissionBands }: ProductDetails, amounts: ReturnType<typeof checkoutAmounts>) {
  const { comm_type = '', comm_per = '', commission = '' } = commissionFields(amounts.unitPrice, commissionBands)
  return {
    item_cost: toCents(amounts.unitPrice),
    total_cost: toCents(amounts.orderTotal),
    pay_amount: toCents(amounts.payAmount),
    tax_amount: toCents(amounts.taxAmount),
    discount_amount: toCents(amounts.discountAmount),
    pickup_fee: toCents(amounts.pickUpFee),
    shipping_charge: toCents(amounts.shippingAmount),
    comm_type,
    comm_per,
    commission,
  }
}

export type PriceColumns = ReturnType<typeof priceColumns>
