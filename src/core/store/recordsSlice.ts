import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

let clock = 0

/** A number that is higher with each call. Tells whether a request left before or after a change. */
export const moment = () => ++clock

/** What has happened to one record since the copies in lists and pages were loaded. */
export interface Changes {
  /** The values that the server has, and the moment since which that is known. */
  known: Record<string, { value: unknown; at: number }>
  /** Marks that the server hasn't answered yet. `sender` is the one loop that sends this mark. */
  wanted: Record<string, { on: boolean; sender: number }>
}

/** The record of a page. Until it has been loaded, it is only what the opener held. */
interface Held {
  /** Undefined after a refusal. */
  record: unknown
  /** Null for a head start. */
  askedAt: number | null
}

/** Records are filed under their kind and id, see `keyOf`. */
interface RecordsState {
  changes: Record<string, Changes>
  /** The moment of each removal. */
  removed: Record<string, number>
  held: Record<string, Held>
  /** By kind: the moments of the last creation, of the last creation or change of more than counts, and of the last removal. */
  createdAt: Record<string, number>
  changedAt: Record<string, number>
  removedAt: Record<string, number>
}

export const keyOf = (kind: string, id: string) => `${kind} ${id}`

type About<More> = PayloadAction<{ kind: string; id: string } & More>

const changesOf = (state: RecordsState, kind: string, id: string) =>
  (state.changes[keyOf(kind, id)] ??= { known: {}, wanted: {} })

const slice = createSlice({
  name: 'records',
  initialState: { changes: {}, removed: {}, held: {}, createdAt: {}, changedAt: {}, removedAt: {} } as RecordsState,
  reducers: {
    created(state, { payload: { kind, at } }: PayloadAction<{ kind: string; at: number }>) {
      state.createdAt[kind] = state.changedAt[kind] = at
    },
    changed(state, { payload: { kind, id, values, at } }: About<{ values: object; at: number }>) {
      const { known } = changesOf(state, kind, id)
      for (const [field, value] of Object.entries(values)) known[field] = { value, at }
      // A count takes no record into a list or out of it.
      if (Object.values(values).some((value) => typeof value !== 'number')) state.changedAt[kind] = at
    },
    removed(state, { payload: { kind, id, at } }: About<{ at: number }>) {
      state.removed[keyOf(kind, id)] = state.removedAt[kind] = at
    },
    markWanted(
      state,
      { payload: { kind, id, field, on, sender } }: About<{ field: string } & Changes['wanted'][string]>,
    ) {
      changesOf(state, kind, id).wanted[field] = { on, sender }
    },
    markSettled(state, { payload: { kind, id, field } }: About<{ field: string }>) {
      delete changesOf(state, kind, id).wanted[field]
    },
    /** What the server says replaces a change only if it was asked after that change. */
    arrived(state, { payload }: PayloadAction<{ kind: string; records: [string, object][]; askedAt: number }>) {
      const { kind, records, askedAt } = payload
      for (const [id, record] of records) {
        const key = keyOf(kind, id)
        if ((state.removed[key] ?? Infinity) < askedAt) delete state.removed[key]
        for (const [field, known] of Object.entries(state.changes[key]?.known ?? {})) {
          const value = (record as Record<string, unknown>)[field]
          if (known.at < askedAt && value !== undefined) Object.assign(known, { value, at: askedAt })
        }
      }
    },
    held(state, { payload: { kind, id, record, askedAt } }: About<Held>) {
      const key = keyOf(kind, id)
      if ((askedAt ?? 0) >= (state.held[key]?.askedAt ?? 0)) state.held[key] = { record, askedAt }
    },
  },
})

declare module './state' {
  interface AppState {
    records: RecordsState
  }
}

export const recordsReducer = slice.reducer

/** For the files beside this one. Features go through their `recordKind`. */
export const recordActions = slice.actions
