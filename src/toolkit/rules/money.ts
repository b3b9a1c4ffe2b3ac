/**
 * An amount as people read it and requests carry it: 12.5 is "12.50", no amount "0.00". This is the one rounding of
 * money. It takes the number as the computer holds it: 2.75 plus 10 % is a hair under 3.025, and so "3.02".
 */
export function twoDecimals(amount: number | string | null | undefined): string {
  const text = (parseFloat(String(amount)) || 0).toFixed(2)
  return text === '-0.00' ? '0.00' : text
}

/** Whether an amount has to be paid at all. What costs nothing needs no means of payment. */
export const costsMoney = (amount: number | string | null | undefined) => Number(twoDecimals(amount)) > 0

/** 12.5 is "$ 12.50". */
export const dollars = (amount: number | string) => `$ ${twoDecimals(amount)}`

/** The amount that `twoDecimals` shows, in whole cents. */
export const toCents = (amount: number) => Math.round(Number(twoDecimals(amount)) * 100)

/** The same amount, still in dollars. */
export const rounded = (amount: number) => Number(twoDecimals(amount))

/** The number in a record's amount. What is missing counts as 0. The server groups thousands with blanks. */
export const amountOf = (text: string | null | undefined) => parseFloat(String(text).replace(/\s/g, '')) || 0

/** An amount with its tax, not yet rounded. `tax` is a percentage, as records hold it. */
export const plusTax = (amount: number, { tax }: { tax: string }) => (amount * (amountOf(tax) + 100)) / 100
