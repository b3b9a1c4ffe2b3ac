import { plainNumber } from '@/toolkit/rules/validators'

const dollars = String.raw`\d{1,7}(\.\d{0,2})?`
const typedCost = new RegExp(`^${dollars}`)

/** What guests may be asked to pay: "12.50". */
export const costText = new RegExp(`^${dollars}$`)

/** What the field for it keeps of a typed text. */
export const keepCost = (text: string) => plainNumber(text).replace(/^\./, '0.').match(typedCost)?.[0] ?? ''
