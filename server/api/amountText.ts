import { twoDecimals } from '@/toolkit/rules/money'

/** Cents as answers carry them: 1250 is "12.50". The field `cents` reads the other way. */
export const amountText = (cents: number) => twoDecimals(cents / 100)

/** The same for a fee or a discount, which is empty where there is none. */
export const amountIfAny = (cents: number) => (cents ? amountText(cents) : '')
