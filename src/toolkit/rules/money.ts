/** An amount in whole cents, with halves rounded away from zero in spite of floating-point errors. */
export function toCents(amount: number): number {
  return Math.sign(amount) * Math.round(Number((Math.abs(amount) * 100).toFixed(6)))
}

export const roundToCents = (amount: number): number => toCents(amount) / 100

/** An amount as people read it and requests carry it: 12.5 is "12.50", no amount "0.00". */
export function twoDecimals(amount: number | string | null | undefined): string {
  return roundToCents(parseFloat(String(amount)) || 0).toFixed(2)
}
