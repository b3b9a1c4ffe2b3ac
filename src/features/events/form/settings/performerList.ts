import type { EventDraft, NewPerformer, PerformerRow } from '../types'

type Performers = EventDraft['participant']

export interface ListedPerformer {
  who: Performers[number]
  isMarked: boolean
}

/** Their address tells people apart: whoever is new gets an id with the first save, whose answer may be lost. */
const isIn = (rows: readonly Partial<NewPerformer>[], { email }: NewPerformer) =>
  rows.some((row) => row.email === email)

export const performsHere = ({ is_participate }: PerformerRow) => String(is_participate) === '1'

/** What the host can mark: those whom the server knows, and whoever else the draft has. An edit began with `before`. */
export function performerList(
  participant: Performers,
  known: readonly PerformerRow[],
  before: readonly Partial<NewPerformer>[] = [],
): ListedPerformer[] {
  // Whoever has joined since then stays, whatever is marked here.
  const choices = known
    .filter((row) => !performsHere(row) || isIn(before, row))
    // The host may have added them anew, to put their name right.
    .map((row) => participant.find(({ email }) => email === row.email) ?? { ...row, is_participate: '1' })
  const others = participant.filter((who) => !isIn(choices, who))
  return [...choices, ...others].map((who) => ({ who, isMarked: isIn(participant, who) }))
}

/** Who of the list performs once the boxes of some rows have been pressed. A new one without a mark is gone. */
export const withToggled = (rows: readonly ListedPerformer[], pressed: readonly ListedPerformer[]): Performers =>
  rows.filter((row) => row.isMarked !== pressed.includes(row)).map(({ who }) => who)

/** Who performs once others have been added, each address once. */
export const withAdded = (participant: Performers, added: readonly NewPerformer[]): Performers => [
  ...participant.filter((who) => !isIn(added, who)),
  ...added,
]
