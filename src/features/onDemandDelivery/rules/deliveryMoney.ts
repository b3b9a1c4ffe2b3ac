import { amountOf, plusTax, rounded } from '@/toolkit/rules/money'
import type { DeliveryFields } from '../types'

type Priced = Pick<DeliveryFields, 'delivery_charge' | 'tax'>

export const withTax = (amount: string | undefined, { tax }: Pick<Priced, 'tax'>) =>
  rounded(plusTax(amountOf(amount), { tax }))

/** In dollars, each rounded by itself. `cancelFee` includes its tax. A tip is never refunded, and so is not in here. */
export function deliveryMoney(delivery: Priced, cancelFee = 0) {
  const total = withTax(delivery.delivery_charge, delivery)
  return {
    taxAmount: rounded((amountOf(delivery.delivery_charge) * amountOf(delivery.tax)) / 100),
    total,
    refund: Math.max(0, rounded(total - cancelFee)),
  }
}
