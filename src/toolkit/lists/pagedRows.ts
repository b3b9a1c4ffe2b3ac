import type { Outcome } from '@/core/api/answer'
import { mixRows, wholeLines, type MixedRow, type MixMode } from '../rules/mixRows'

export interface PagedRows<Row> {
  /** The rows of the list, mixed with ads and suggestions. */
  rows: MixedRow<Row>[]
  /** The ids of the rows, without ads and suggestions. Rows that are received again are skipped. */
  ids: ReadonlySet<string>
  /** The number of pages received. */
  pages: number
  ended: boolean
  /** Why the latest request failed. The earlier rows are kept. */
  problem: 'failed' | 'offline' | null
}

export const noRows: PagedRows<never> = { rows: [], ids: new Set(), pages: 0, ended: false, problem: null }

interface Received<Sent, Row> {
  page: number
  outcome: Outcome<Sent[]>
  /** Turns a row into its plain record, or into null to leave it out. */
  read: (row: Sent) => Row | null
  idOf: (row: Row) => string
  pageSize: number
  mode: MixMode
}

/** Adds a page to a list. The first page replaces all rows. A failed request keeps them and can be repeated. */
export function receivePage<Sent, Row>(
  before: PagedRows<Row>,
  { page, outcome, read, idOf, pageSize, mode }: Received<Sent, Row>,
): PagedRows<Row> {
  // If there are no rows, the server refuses the request, but still sends an empty list.
  const { data } = outcome
  if (!Array.isArray(data)) return { ...before, problem: outcome.sent ? 'failed' : 'offline' }

  const first = page === 1
  const ids = new Set(first ? [] : before.ids)
  const readable = data.flatMap((row) => (typeof row === 'object' && row !== null ? (read(row) ?? []) : []))
  const fresh = readable.filter((row) => {
    const id = idOf(row)
    return !ids.has(id) && ids.add(id)
  })
  const mixed = mixRows({ ...outcome, data: fresh }, mode)
  const joined = first ? mixed : [...before.rows, ...mixed]
  return {
    rows: mode === 'marketplace' && !first ? wholeLines(joined) : joined,
    ids,
    pages: page,
    // `pageSize` doesn't include ads and suggestions.
    ended: data.length < pageSize,
    problem: null,
  }
}
