import type { ExtraChargeRecord } from '@/features/delivery/types'
import { amountOf } from '@/toolkit/rules/money'
import { EXTRA_CHARGE_TYPE } from './orderCodes'

const { AFTER_START, DRIVER_ACCEPTED, EXTRA_CHARGE, REFUND } = EXTRA_CHARGE_TYPE

/** What a delivery has cost more, and what was given back for it. Neither is part of the order's totals. */
export function extraChargeSums(entries: readonly Pick<ExtraChargeRecord, 'type' | 'extra_charge'>[]) {
  const sumOf = (...types: string[]) =>
    entries.reduce(
      (sum, { type, extra_charge }) => sum + (types.includes(String(type)) ? amountOf(extra_charge) : 0),
      0,
    )
  return { charge: sumOf(AFTER_START, DRIVER_ACCEPTED, EXTRA_CHARGE), refund: sumOf(REFUND) }
}
