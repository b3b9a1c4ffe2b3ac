import { createAction, createReducer, type ActionReducerMapBuilder } from '@reduxjs/toolkit'
import { asStart } from './drafts'

/**
 * The draft of a form that spans screens, kept in the store. `draftHook` hands it to `useForm`. `others` tells which other
 * actions of its screens change it.
 */
export function formSlice<Draft extends object>(
  name: string,
  empty: Draft,
  others?: (builder: ActionReducerMapBuilder<Draft>) => void,
) {
  const change = createAction<Partial<Draft>>(`${name}/change`)
  return {
    reducer: createReducer(empty, (builder) => {
      builder.addCase(change, (draft, { payload }) => void Object.assign(draft, payload))
      others?.(builder)
    }),
    change,
    /** For a stored record that is edited, and for whatever else the form fills in by itself. */
    fill: (draft: Partial<Draft>) => asStart(change(draft)),
  }
}
