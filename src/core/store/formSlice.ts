import { createAction, createReducer, type Dispatch } from '@reduxjs/toolkit'

/**
 * The draft of a form that spans screens, kept in the store. `draftHook` hands it to `useForm`. A feature starts each new
 * one with `resetData`.
 */
export function formSlice<Draft extends object>(name: string, empty: Draft) {
  const change = createAction<Partial<Draft>>(`${name}/change`)
  const reset = createAction(`${name}/resetData`)
  return {
    reducer: createReducer(empty, (builder) => {
      builder.addCase(change, (draft, { payload }) => void Object.assign(draft, payload))
      builder.addCase(reset, () => empty)
    }),
    change,
    resetData: (dispatch: Dispatch) => void dispatch(reset()),
  }
}
