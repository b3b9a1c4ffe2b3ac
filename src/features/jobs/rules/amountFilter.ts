/** What an amount keeps of the text just typed: digits, one point and two decimals. */
export function amountFilter(text: string): string {
  const kept = text.replace(/[^\d.]/g, '')
  const last = kept.lastIndexOf('.')
  const [whole = '', decimals] = (kept.indexOf('.') < last ? kept.slice(0, last) + kept.slice(last + 1) : kept).split(
    '.',
  )
  return decimals === undefined ? whole : `${whole}.${decimals.slice(0, 2)}`
}
