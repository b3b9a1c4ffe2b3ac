/** A count as cards show it: 999, 1.3k, 2.0m. */
export function formatNumber(count: number | string | null | undefined): string {
  const number = Number(count ?? 0)
  const inUnits = (unit: number) => (Math.round((number / unit) * 10) / 10).toFixed(1)
  if (number >= 1_000_000) return `${inUnits(1_000_000)}m`
  return number >= 1000 ? `${inUnits(1000)}k` : String(count ?? 0)
}

/** A number with its noun: "1 day", "3 days". */
export const counted = (count: number, noun: string) => `${count} ${noun}${count === 1 ? '' : 's'}`

/** The beginning of a text, for a name or a notice. A text that fits is left as it is. */
export function beginningOf(text: string, most: number): string {
  const characters = [...text]
  if (characters.length <= most) return text
  const beginning = characters.slice(0, most - 1).join('')
  return `${beginning.trimEnd()}…`
}
