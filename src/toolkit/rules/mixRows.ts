export interface AdRecord {
  image: string
  /** What the picture says, for those who can't see it. */
  title?: string
  /** "1" or 1 if the ad opens its link. */
  isButton?: string | number
  buttonLink?: string
  buttonText?: string
}

export interface SuggestionRecord {
  /** "1" for text with a picture, "2" for text, "3" for a picture. */
  story_suggestion_type: string
  /** "1" if it is an ad. */
  promoted?: string
  image?: string
  title?: string
  /** JSON text: the lines of the suggestion. */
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

/** Neither an ad nor a suggestion. */
export const isRecord = <Row>(row: MixedRow<Row>): row is Row => !isAdRow(row) && !isSuggestionRow(row)

/** "list" has one column. "marketplace" has two, and ads and suggestions span both. */
export type MixMode = 'list' | 'marketplace'

/** The second cell of an ad or suggestion that spans two columns. The server's positions count these cells too. */
const blank = { isBlank: true } as const
type Cell<Row> = MixedRow<Row> | typeof blank

const isRow = <Row>(cell: Cell<Row>): cell is MixedRow<Row> => cell !== blank

interface Placement {
  /** The positions in the list. */
  mobile_index_no?: (string | number)[] | null
}

/** Short pages only take one entry, at the top, or each entry once. */
type Repeat = 'top' | 'once' | 'everywhere'

function forEachPosition<Entry extends Placement>(
  cells: readonly unknown[],
  entries: readonly unknown[],
  mode: MixMode,
  put: (entry: Entry, at: number, repeat: Repeat) => void,
) {
  for (const entry of entries as readonly (Entry | null)[]) {
    if (!Array.isArray(entry?.mobile_index_no)) continue
    const positions = entry.mobile_index_no.map((text) => parseInt(String(text), 10)).filter((at) => at >= 0)
    const count = cells.length
    if (count === 1) return put(entry, 0, 'top')
    if (count < 3) put(entry, 0, 'once')
    else if (mode === 'list' || count >= 10 || count % 2 === 0) for (const at of positions) put(entry, at, 'everywhere')
    else if (positions[0] !== undefined) put(entry, positions[0], 'once')
  }
}

function placeAds<Row>(cells: Cell<Row>[], entries: readonly unknown[], mode: MixMode) {
  forEachPosition<Placement & { ad: AdRecord[] }>(cells, entries, mode, (entry, at, repeat) => {
    const ad = Array.isArray(entry.ad) ? entry.ad.filter(Boolean) : []
    if (!ad.length) return
    const present = repeat === 'top' ? undefined : cells[at]
    if (!isAdRow(present)) {
      cells.splice(at, 0, { isAd: true, adData: [...ad] }, ...(mode === 'list' || repeat === 'once' ? [] : [blank]))
    } else if (mode === 'list') {
      present.adData.push(...ad.filter((record) => !present.adData.includes(record)))
    }
  })
}

function placeSuggestions<Row>(cells: Cell<Row>[], entries: readonly unknown[], mode: MixMode) {
  forEachPosition<Placement & SuggestionRecord>(cells, entries, mode, (entry, at, repeat) => {
    if (at >= cells.length || (repeat === 'once' && isSuggestionRow(cells[at]))) return
    cells.splice(at, 0, { ...entry, is_suggestion: true }, ...(mode === 'list' ? [] : [blank]))
  })
}

/**
 * Moves ads and suggestions that would separate the two products of a grid line to the position before that line. Also
 * needed after joining pages, because a page can have an odd number of products.
 */
export function wholeLines<Row>(rows: readonly MixedRow<Row>[]): MixedRow<Row>[] {
  const lines: MixedRow<Row>[] = []
  let isHalfLine = false
  for (const row of rows) {
    if (isAdRow(row) || isSuggestionRow(row)) lines.splice(isHalfLine ? -1 : lines.length, 0, row)
    else {
      lines.push(row)
      isHalfLine = !isHalfLine
    }
  }
  return lines
}

/** For the answer to a search, whose first hits stand above everything else. */
export const noSponsors = { advData: [], suggestionData: [] }

/** Inserts the ads and suggestions of an answer into its rows, at the positions that the server has chosen. */
export function mixRows<Row>(
  answer: { data: readonly Row[] | null; advData?: readonly unknown[]; suggestionData?: readonly unknown[] },
  mode: MixMode = 'list',
): MixedRow<Row>[] {
  const cells: Cell<Row>[] = Array.isArray(answer.data) ? [...answer.data] : []
  placeAds(cells, answer.advData ?? [], mode)
  placeSuggestions(cells, answer.suggestionData ?? [], mode)
  const rows = cells.filter(isRow)
  return mode === 'list' ? rows : wholeLines(rows)
}
