import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Outcome } from '../api/answer'
import type { SendOptions } from '../api/send'
import type { AppState, AppThunk } from './state'

const slice = createSlice({
  name: 'detailRecords',
  initialState: {} as Record<string, unknown>,
  reducers: {
    keep: (records, { payload }: PayloadAction<{ key: string; record: unknown }>) => {
      records[payload.key] = payload.record
    },
  },
})

declare module './state' {
  interface AppState {
    detailRecords: Record<string, unknown>
  }
}

export const detailRecordsReducer = slice.reducer

/**
 * The records shown by one kind of detail page. Routes carry only ids, so whoever opens the page loads its record first,
 * and the page looks it up here. Loading the record again updates the page.
 */
export function detailRecords<IdField extends string, Loaded>(
  idField: IdField,
  request: (fields: Record<IdField, string>, options: SendOptions) => Promise<Outcome<Loaded>>,
) {
  const keyOf = (id: string) => `${idField} ${id}`
  return {
    /** Loads a record and keeps it. Resolves with null if there is none. */
    load:
      (id: string, phase?: string): AppThunk<Loaded | null> =>
      async (dispatch) => {
        const { ok, data } = await request({ [idField]: id } as Record<IdField, string>, { phase })
        if (!ok || !data) return null
        dispatch(slice.actions.keep({ key: keyOf(id), record: data }))
        return data
      },
    find: (state: AppState, id: string) => state.detailRecords[keyOf(id)] as Loaded | undefined,
  }
}
