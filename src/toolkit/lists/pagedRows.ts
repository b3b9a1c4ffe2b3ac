import { foundNothing, type Outcome } from '@/core/api/answer'
import { parseObjectToArray } from '../rules/json'
import { mixRows, type MixedRow, type MixMode } from '../rules/mixRows'
import type { Reason } from '../screens/loader'

export interface PagedRows<Row> {
  /** The rows of the list, mixed with ads and suggestions. */
  rows: MixedRow<Row>[]
  /** The ids of the rows, without ads and suggestions. Rows that are received again are skipped. */
  ids: ReadonlySet<string>
  /** The number of pages received. */
  pages: number
  ended: boolean
}

export interface Paging<Sent, Row> {
  /** Asks for one page. The first is 1. */
  load: (page: number) => Promise<Outcome<Sent[]>>
  /** Turns a row as it arrives into its plain record, or into null to leave it out. */
  read: (row: Sent) => Row | null
  idOf: (row: Row) => string
  /** A page with fewer rows is the last; say 1 if the size is unknown. Leave it out if all rows come at once. */
  pageSize?: number
  /** How the server counts the positions of ads. */
  mode?: MixMode
}

const noRows: PagedRows<never> = { rows: [], ids: new Set(), pages: 0, ended: false }

/** An update brings all pages that are shown, so that the user stays where they are. */
function pagesFor(reason: Reason, shown: number) {
  if (reason === 'more') return [shown + 1]
  return Array.from({ length: reason === 'update' ? Math.max(shown, 1) : 1 }, (_, index) => index + 1)
}

/** Loads the next page of a list, or new rows in place of all. `onRows` gets the rows of each page. */
export async function loadPages<Sent, Row>(
  { load, read, idOf, pageSize = Infinity, mode }: Paging<Sent, Row>,
  reason: Reason,
  before: PagedRows<Row> | null,
  onRows: (rows: Row[]) => void,
): Promise<Outcome<PagedRows<Row>>> {
  const outcomes = await Promise.all(pagesFor(reason, before?.pages ?? 0).map((page) => load(page)))

  let list = (reason === 'more' && before) || noRows
  for (const outcome of outcomes) {
    if (!outcome.ok && !foundNothing(outcome)) return { ...outcome, data: null }
    // Some lists come as objects with numbered keys.
    const sent = parseObjectToArray<Sent>(outcome.data)
    const rows = sent.flatMap((row) => (typeof row === 'object' && row !== null ? (read(row) ?? []) : []))
    onRows(rows)
    const ids = new Set(list.ids)
    const fresh = rows.filter((row) => !ids.has(idOf(row)) && ids.add(idOf(row)))
    list = {
      rows: fresh.length ? [...list.rows, ...mixRows({ ...outcome, data: fresh }, mode)] : list.rows,
      ids,
      pages: list.pages + 1,
      // A server that ignores the page number sends the same rows for ever.
      ended: sent.length < pageSize || !fresh.length,
    }
  }
  return { ok: true, sent: true, message: '', advData: [], suggestionData: [], data: list }
}
