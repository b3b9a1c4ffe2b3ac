import type { Outcome } from '@/core/answer'
import { mixRows, wholeLines, type MixedRow } from './mixRows'

export interface PagedRows<Row> {
  /** What the list shows: its own rows with ads and suggestions among them. */
  rows: MixedRow<Row>[]
  /** Ids of the rows, in order; a row that comes a second time is skipped. */
  ids: ReadonlySet<string>
  /** How many pages have been received. */
  pages: number
  ended: boolean
  /** Why the newest load brought nothing; the rows from before stay. */
  problem: 'failed' | 'offline' | null
}

export const noRows: PagedRows<never> = { rows: [], ids: new Set(), pages: 0, ended: false, problem: null }

interface Received<Row> {
  page: number
  outcome: Outcome<Row[]>
  idOf: (row: Row) => string
  pageSize: number
  mode: 'list' | 'marketplace'
}

/** The first page replaces, later ones append. A load without an answer changes no row and ends no list. */
export function receivePage<Row>(
  before: PagedRows<Row>,
  { page, outcome, idOf, pageSize, mode }: Received<Row>,
): PagedRows<Row> {
  // Servers refuse an empty list by a message, beside the empty list itself.
  const { data } = outcome
  if (!Array.isArray(data)) return { ...before, problem: outcome.sent ? 'failed' : 'offline' }

  const first = page === 1
  const ids = new Set(first ? [] : before.ids)
  const fresh = data.filter((row) => {
    const id = idOf(row)
    return !ids.has(id) && ids.add(id)
  })
  const mixed = mixRows({ ...outcome, data: fresh }, mode)
  const joined = first ? mixed : [...before.rows, ...mixed]
  return {
    rows: mode === 'marketplace' && !first ? wholeLines(joined) : joined,
    ids,
    pages: page,
    // Only the list's own rows count: ads and suggestions come on top of a full page.
    ended: data.length < pageSize,
    problem: null,
  }
}
