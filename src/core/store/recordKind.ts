import { moment, recordActions, type Changes } from './recordsSlice'

/** The names of the fields that hold such a value. */
export type FieldHolding<Thing, Value> = {
  [Field in keyof Thing & string]: NonNullable<Thing[Field]> extends Value ? Field : never
}[keyof Thing & string]

interface Options<Thing> {
  idOf: (record: Thing) => string
  /** Stands on the page of one that can't be had. */
  picture?: number
  /** The counts that go up and down with a mark: `{ liked: 'likeCount' }`. */
  counts?: Partial<Record<FieldHolding<Thing, boolean>, FieldHolding<Thing, number>>>
}

export type RecordKind<Thing extends object> = ReturnType<typeof recordKind<Thing>>

/**
 * Declares a kind of record that several lists and pages show. Each keeps its own copy, and the store keeps what has
 * changed since. `Thing` is the plain record that they have in common. Dispatch `created`, `changed` or `removed` once
 * the server has agreed; marks go through `useMark`.
 */
export function recordKind<Thing extends object>(name: string, { idOf, picture, counts = {} }: Options<Thing>) {
  return {
    name,
    idOf,
    picture,
    /** The lists and pages of this kind load again when they are next shown. */
    created: () => recordActions.created({ kind: name, at: moment() }),
    changed: (id: string, values: Partial<Thing>) => recordActions.changed({ kind: name, id, values, at: moment() }),
    removed: (id: string) => recordActions.removed({ kind: name, id, at: moment() }),
    /** Tells the store what the server has answered to a request that left at `askedAt`. Lists and pages do that. */
    arrived: (records: readonly Thing[], askedAt: number) =>
      recordActions.arrived({ kind: name, records: records.map((record) => [idOf(record), record]), askedAt }),

    /** A copy of a record as it is now. Without changes, it is the same object. */
    withChanges<Copy extends Thing>(copy: Copy, changes: Changes | undefined): Copy {
      if (!changes) return copy
      const before = copy as Record<string, unknown>
      const now = { ...before }
      for (const [field, { value }] of Object.entries(changes.known)) now[field] = value
      for (const [field, { on }] of Object.entries(changes.wanted)) now[field] = on
      // A copy's count includes its own mark, so it is right however old the copy is. One that doesn't tell it counts as it is.
      for (const [mark, field] of Object.entries(counts) as [string, string][]) {
        const count = before[field]
        if (typeof count === 'number' && before[mark] === !now[mark]) {
          now[field] = Math.max(0, count + (now[mark] ? 1 : -1))
        }
      }
      return now as Copy
    },
  }
}
