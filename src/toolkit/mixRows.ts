export interface AdRecord {
  image: string
  /** "1" or 1 when the ad opens its link. */
  isButton?: string | number
  buttonLink?: string
  buttonText?: string
}

export interface SuggestionRecord {
  /** "1" list, "2" text, "3" picture. */
  story_suggestion_type: string
  /** "1" when somebody pays for it. */
  promoted?: string
  image?: string
  title?: string
  /** JSON text of the lines that the card lists. */
  story_suggested_json?: string
  note?: string
  button_text?: string
  link?: string
}

export interface AdRow {
  isAd: true
  adData: AdRecord[]
}

export type SuggestionRow = SuggestionRecord & { is_suggestion: true }

export type MixedRow<Row> = Row | AdRow | SuggestionRow

const isMarked = (row: unknown, mark: string) => typeof row === 'object' && row !== null && mark in row

export const isAdRow = (row: unknown): row is AdRow => isMarked(row, 'isAd')
export const isSuggestionRow = (row: unknown): row is SuggestionRow => isMarked(row, 'is_suggestion')

/** "list" has one column, "marketplace" two: there an ad or suggestion takes a whole line. */
type Mode = 'list' | 'marketplace'

/** Stands beside an ad or suggestion in a grid, so that the server's positions count cells. */
const blank = { isBlank: true } as const
type Cell<Row> = MixedRow<Row> | typeof blank

const isRow = <Row>(cell: Cell<Row>): cell is MixedRow<Row> => cell !== blank

interface Placement {
  mobile_index_no?: (string | number)[] | null
}

/** Short pages don't hold all that the server asks for: something is put on top of them, or once. */
type Room = 'top' | 'once' | 'everywhere'

function eachPlace<Entry extends Placement>(
  cells: readonly unknown[],
  entries: readonly unknown[],
  mode: Mode,
  put: (entry: Entry, at: number, room: Room) => void,
) {
  for (const entry of entries as readonly (Entry | null)[]) {
    if (!Array.isArray(entry?.mobile_index_no)) continue
    const places = entry.mobile_index_no.map((place) => parseInt(String(place), 10)).filter((place) => place >= 0)
    const count = cells.length
    if (count === 1) return put(entry, 0, 'top')
    if (count < 3) put(entry, 0, 'once')
    else if (mode === 'list' || count >= 10 || count % 2 === 0) for (const at of places) put(entry, at, 'everywhere')
    else if (places[0] !== undefined) put(entry, places[0], 'once')
  }
}

function placeAds<Row>(cells: Cell<Row>[], entries: readonly unknown[], mode: Mode) {
  eachPlace<Placement & { ad: AdRecord[] }>(cells, entries, mode, ({ ad }, at, room) => {
    const there = room === 'top' ? undefined : cells[at]
    if (!isAdRow(there)) {
      cells.splice(at, 0, { isAd: true, adData: [...ad] }, ...(mode === 'list' || room === 'once' ? [] : [blank]))
    } else if (mode === 'list') {
      there.adData.push(...ad.filter((one) => !there.adData.includes(one)))
    }
  })
}

function placeSuggestions<Row>(cells: Cell<Row>[], entries: readonly unknown[], mode: Mode) {
  eachPlace<Placement & SuggestionRecord>(cells, entries, mode, (entry, at, room) => {
    if (at >= cells.length || (room === 'once' && isSuggestionRow(cells[at]))) return
    cells.splice(at, 0, { ...entry, is_suggestion: true }, ...(mode === 'list' ? [] : [blank]))
  })
}

/**
 * Puts ads and suggestions of a two-column grid before the line that they would break. Needed again where pages with an
 * odd number of products are joined.
 */
export function wholeLines<Row>(rows: readonly MixedRow<Row>[]): MixedRow<Row>[] {
  const lines: MixedRow<Row>[] = []
  let halfLine = false
  for (const row of rows) {
    if (isAdRow(row) || isSuggestionRow(row)) lines.splice(halfLine ? -1 : lines.length, 0, row)
    else {
      lines.push(row)
      halfLine = !halfLine
    }
  }
  return lines
}

/** One page of a list with the server's ads and suggestions among its rows, at the places that the server names. */
export function mixRows<Row>(
  answer: { data: readonly Row[] | null; advData?: readonly unknown[]; suggestionData?: readonly unknown[] },
  mode: Mode = 'list',
): MixedRow<Row>[] {
  const cells: Cell<Row>[] = Array.isArray(answer.data) ? [...answer.data] : []
  placeAds(cells, answer.advData ?? [], mode)
  placeSuggestions(cells, answer.suggestionData ?? [], mode)
  const rows = cells.filter(isRow)
  return mode === 'list' ? rows : wholeLines(rows)
}
