import dayjs from 'dayjs'
import { toLocalFromUtc, today } from '@/toolkit/rules/dates'
import type { PurchaseState } from './codes'
import { daysLeft } from './dealDays'

const daysToCancel = 4

interface Purchase {
  state: PurchaseState | undefined
  /** The last day of its deal, and the zone by whose clock all days count. */
  exp_date: string
  timezone: string
  /** The server says so, which may know that zone where the record doesn't tell it. */
  hasEnded?: boolean
  /** In UTC. */
  order_date: string
  /** How many of its vouchers have been redeemed. */
  redeemed: number
}

/** A purchase can be given back on its day and the three after it, as long as its deal lasts and no voucher was used. */
export function canCancel(purchase: Purchase, now: number) {
  const { state, order_date, redeemed, timezone, hasEnded } = purchase
  const dayOfOrder = toLocalFromUtc(order_date, 'YYYY-MM-DD', timezone)
  const age = dayjs(today(timezone, now)).diff(dayOfOrder, 'day')
  return state === 'active' && !hasEnded && daysLeft(purchase, now) > 0 && redeemed === 0 && age < daysToCancel
}
