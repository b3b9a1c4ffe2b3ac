import { foundNothing, readable, type Outcome } from '@/core/api/answer'
import { isSame } from '@/core/isSame'
import { parseObjectToArray } from '../rules/json'
import { isRecord, mixRows, type MixedRow, type MixMode } from '../rules/mixRows'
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

/** Asks for all rows at once, or for one page after another until nothing new comes. The first is 1. */
type Source<Sent> =
  | { load: () => Promise<Outcome<Sent[]>>; loadPage?: undefined }
  | { loadPage: (page: number) => Promise<Outcome<Sent[]>>; load?: undefined }

export type Paging<Sent, Row> = Source<Sent> & {
  /** Turns a row as it arrives into its plain record, or into null to leave it out. */
  read: (row: Sent) => Row | null
  /** How the server counts the positions of ads. */
  mode?: MixMode
}

interface Identity<Row> {
  idOf: (row: Row) => string
  isRemoved: (id: string) => boolean
}

const noRows: PagedRows<never> = { rows: [], ids: new Set(), pages: 0, ended: false }

const pagesFrom = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index)

/** The pages to ask for, and the rows that they are added to. */
function planFor<Row>(reason: Reason, before: PagedRows<Row> | null, { idOf, isRemoved }: Identity<Row>) {
  if (!before) return { pages: [1], start: noRows }
  // An update brings all pages that are shown, so that the user stays where they are. A reload begins anew, unless the first
  // page is all there is: the end of the list would come and go.
  const isWhole = reason === 'update' || (before.ended && before.pages <= 2)
  if (reason !== 'more') return { pages: pagesFrom(1, isWhole ? before.pages : 1), start: noRows }

  const ids = new Set([...before.ids].filter((id) => !isRemoved(id)))
  const rows = before.rows.filter((row) => !isRecord(row) || ids.has(idOf(row)))
  // Each removal moves a row of the next page up into those that are shown, which are then asked for again.
  const refilled = Math.ceil((before.pages * (before.ids.size - ids.size)) / before.ids.size)
  const next = before.pages + 1
  return { pages: pagesFrom(Math.max(1, next - refilled), next), start: { ...before, rows, ids } }
}

/**
 * Loads the next page of a list, or new rows in place of all. `onRows` gets the rows of each page, and `message` has the words
 * by which the server refused one beyond the last.
 */
export async function loadPages<Sent, Row>(
  paging: Paging<Sent, Row> & Identity<Row>,
  reason: Reason,
  before: PagedRows<Row> | null,
  onRows: (rows: Row[]) => void,
): Promise<Outcome<PagedRows<Row>>> {
  const { idOf, mode } = paging
  const { pages, start } = planFor(reason, before, paging)
  const answers = await Promise.all(
    pages.map(async (page) => ({ page, outcome: await (paging.loadPage ? paging.loadPage(page) : paging.load()) })),
  )

  const known = new Map((before?.rows ?? []).filter(isRecord).map((row) => [idOf(row), row]))
  let list: PagedRows<Row> = start
  let message = ''
  for (const { page, outcome } of answers) {
    if (!outcome.ok && !foundNothing(outcome)) {
      if (page === 1 || outcome.failure) return { ...outcome, data: null }
      // Beyond the last page, a server may refuse.
      message = outcome.message
    }
    const sent = parseObjectToArray<Sent>(outcome.data)
    // One that can't be read doesn't hide the others.
    const read = sent.flatMap((row) => (typeof row === 'object' && row && readable(() => paging.read(row))) || [])
    // One that is as it was stays the same object, so that it isn't drawn again.
    const rows = read.map((row) => {
      const shown = known.get(idOf(row))
      return shown && isSame(shown, row) ? shown : row
    })
    onRows(rows)
    const ids = new Set(list.ids)
    const fresh = rows.filter((row) => !ids.has(idOf(row)) && ids.add(idOf(row)))
    const bringsAds = fresh.length > 0 && page > start.pages
    list = {
      rows: [...list.rows, ...(bringsAds ? mixRows({ ...outcome, data: fresh }, mode) : fresh)],
      ids,
      pages: page,
      // How many rows fill a page is up to the server, and one that ignores the page number sends the same for ever.
      ended: !fresh.length,
    }
  }
  return { ok: true, sent: true, message, advData: [], suggestionData: [], data: list }
}
