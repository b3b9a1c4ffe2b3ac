import type { Bench } from './Bench'

/** One line of the report. With `against`, the limit holds for how many times as large as that the value is. */
export interface Figure {
  name: string
  value: number
  unit: 'ms' | 'µs' | 'KB' | '%' | ''
  against?: { name: string; value: number }
  atMost: number
}

/** What each file in `measures/` exports as `measure`. `npm run bench -- NAME` runs the file of that name. */
export type Measure = (bench: Bench) => Promise<Figure[]>

const judged = ({ value, against }: Figure) => (against ? value / against.value : value)

/** A figure that could not be taken is no number, and so fails. */
export const holds = (figure: Figure) => judged(figure) <= figure.atMost

export function describe(figure: Figure) {
  const { name, value, unit, against, atMost } = figure
  const amount = (number: number) =>
    `${number < 100 ? Number(number.toPrecision(3)) : Math.round(number)} ${unit}`.trim()
  const limit = against
    ? `${judged(figure).toFixed(2)} × ${against.name} (${amount(against.value)}), at most ${atMost} ×`
    : `at most ${amount(atMost)}`
  return `${holds(figure) ? '✔' : '✘'} ${name.padEnd(42)}${amount(value).padStart(9)}   ${limit}`
}
