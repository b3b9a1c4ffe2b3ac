import dayjs from 'dayjs'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import type { PurchaseState } from './codes'

const daysToCancel = 4
const millisecondsPerDay = 86_400_000

interface Purchase {
  state: PurchaseState | undefined
  /** The days that its deal has left. */
  exp_after_days: number
  /** In UTC. */
  order_date: string
  /** How many of its vouchers have been redeemed. */
  redeemed: number
}

/** A purchase can be given back on its day and the three after it, as long as its deal lasts and no voucher was used. */
export function canCancel({ state, exp_after_days, order_date, redeemed }: Purchase, now: number) {
  const dayOfOrder = dayjs(toLocalFromUtc(order_date, 'YYYY-MM-DD'))
  const age = Math.ceil(Math.abs(now - dayOfOrder.valueOf()) / millisecondsPerDay)
  return state === 'active' && exp_after_days !== 0 && redeemed === 0 && age <= daysToCancel
}
