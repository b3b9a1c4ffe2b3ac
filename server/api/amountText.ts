import { twoDecimals } from '@/toolkit/rules/money'

/** Cents as answers carry them: 1250 is "12.50". The field `cents` reads the other way. */
export const amountText = (cents: number) => twoDecimals(cents / 100)
