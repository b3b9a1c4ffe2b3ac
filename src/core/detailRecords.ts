import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Outcome } from './answer'
import type { Fields } from './fields'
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
 * The records that one kind of detail page shows. Routes carry only ids: who opens such a page loads its record first,
 * and the page finds it here by its id, so that nothing loads twice. Loading a record again redraws its page.
 */
export function detailRecords<Loaded>(
  idField: string,
  request: (fields: Fields, phase?: string) => Promise<Outcome<Loaded>>,
) {
  const keyOf = (id: string) => `${idField} ${id}`
  return {
    /** Gives the record, or null when there is none to show. */
    load:
      (id: string, phase?: string): AppThunk<Loaded | null> =>
      async (dispatch) => {
        const { ok, data } = await request({ [idField]: id }, phase)
        if (!ok || !data) return null
        dispatch(slice.actions.keep({ key: keyOf(id), record: data }))
        return data
      },
    find: (state: AppState, id: string) => state.detailRecords[keyOf(id)] as Loaded | undefined,
  }
}
