import type { EventDraft, NewPerformer, PerformerRow } from '../types'

type Performers = Pick<EventDraft, 'oldParticipant' | 'participant'>

export interface ListedPerformer {
  who: PerformerRow | NewPerformer
  isMarked: boolean
}

/** What the host can mark: those whom the server knows, whoever else the draft has, and the new ones. */
export function performerList(draft: Performers, known: readonly PerformerRow[]): ListedPerformer[] {
  const isIn = (rows: readonly PerformerRow[], { id }: PerformerRow) => rows.some((row) => row.id === id)
  const unknown = draft.oldParticipant.filter((row) => !isIn(known, row))
  return [
    ...[...known, ...unknown].map((who) => ({ who, isMarked: isIn(draft.oldParticipant, who) })),
    ...draft.participant.map((who) => ({ who, isMarked: true })),
  ]
}

/** The draft once the boxes of these rows have been pressed. A new performer without a mark is gone. */
export function withToggled(draft: Performers, rows: readonly ListedPerformer[]): Performers {
  const pressed = new Set(rows.map(({ who }) => ('id' in who ? who.id : who)))
  const marked = rows.flatMap(({ who, isMarked }) => ('id' in who && !isMarked ? { ...who, is_participate: '1' } : []))
  return {
    oldParticipant: [...draft.oldParticipant.filter(({ id }) => !pressed.has(id)), ...marked],
    participant: draft.participant.filter((who) => !pressed.has(who)),
  }
}
