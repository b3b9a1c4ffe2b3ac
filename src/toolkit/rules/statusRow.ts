/** One state of a record as its badge shows it, or one choice of a filter. */
export interface StatusRow {
  status: string
  name: string
  color: string
}

export const statusColors = {
  waiting: '#ffbb33',
  good: '#00C851',
  bad: '#CC0000',
  gone: '#ff4444',
  special: '#ffa500',
  moving: '#006AF7',
}

/** The badges of a group of codes; a code without one fails the type check. */
export function badges<Name extends string>(
  codes: Record<Name, string>,
  rows: Record<Name, [name: string, color: keyof typeof statusColors]>,
) {
  return (Object.keys(rows) as Name[]).map((key): StatusRow => {
    const [name, color] = rows[key]
    return { status: codes[key], name, color: statusColors[color] }
  })
}

/** The row of a display list that a record's code names. A code without a row has no badge. */
export const statusRow = <Row extends { status: string }>(rows: readonly Row[], code: string | null | undefined) =>
  rows.find((row) => row.status === code)
