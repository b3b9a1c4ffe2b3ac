/** What the lines of an offer, an order and a refund have in common. */
import { amountOf } from '@/toolkit/rules/money'
import type { MoneyRow } from '@/toolkit/ui/layout/MoneyRows'
import type { Order } from './types'

/** A line that doesn't apply is `false`. */
export type Lines = (MoneyRow | false)[]

export const free = (label: string) => ({ label, value: 'Free', look: 'tag' }) as const

export const feeOrFree = (label: string, amount: number): MoneyRow => (amount ? { label, amount } : free(label))

/** For a fee that is only named if there is one. */
export const unlessZero = (label: string, amount: number) => amount !== 0 && { label, amount }

export const hasCommission = ({ comm_per, product }: Pick<Order, 'comm_per' | 'product'>) =>
  !!(comm_per || product?.commission_amount)

export const promoLine = ({ promocode, discount_amount }: Pick<Order, 'promocode' | 'discount_amount'>) =>
  promocode !== '' && amountOf(discount_amount) !== 0 && { label: 'PROMO', value: `- $ ${discount_amount}` }
