import { createAction, createSlice, type CaseReducer, type Dispatch, type PayloadAction } from '@reduxjs/toolkit'

type Cases<State> = Record<string, CaseReducer<State, PayloadAction<never>>>

type SettersOf<State, Names extends Record<string, keyof State>, More> = {
  [Name in keyof Names]: (value: State[Names[Name]], dispatch: Dispatch) => void
} & {
  [Name in keyof More]: More[Name] extends CaseReducer<State, PayloadAction<infer Payload>>
    ? (payload: Payload, dispatch: Dispatch) => void
    : never
}

/**
 * A form whose state is kept in the store. Each entry of `fields` creates a setter for one field. `cases` are reducers for
 * anything more than that. Setters dispatch their own action: `setters.setTitle('Baker', dispatch)`.
 * `change` is the action for `useForm`: `onChange: (changes) => dispatch(change(changes))`.
 */
export function formSlice<State extends object, Names extends Record<string, keyof State>, More extends Cases<State>>(
  name: string,
  empty: State,
  fields: Names,
  cases: More = {} as More,
) {
  const copies: Cases<State> = {}
  for (const [setter, field] of Object.entries(fields)) {
    copies[setter] = (state, { payload }) => void Object.assign(state, { [field]: payload })
  }
  const change = createAction<Partial<State>>(`${name}/change`)
  const { reducer } = createSlice({
    name,
    initialState: empty,
    reducers: { ...copies, ...cases } as never,
    extraReducers: (builder) => builder.addCase(change, (state, { payload }) => void Object.assign(state, payload)),
  })

  const setters: Record<string, (payload: unknown, dispatch: Dispatch) => void> = {}
  for (const setter in { ...copies, ...cases }) {
    setters[setter] = (payload, dispatch) => void dispatch({ type: `${name}/${setter}`, payload })
  }
  return {
    reducer: (state: State | undefined, action: { type: string }) =>
      action.type === `${name}/resetData` ? empty : reducer(state, action),
    change,
    setters: setters as SettersOf<State, Names, More>,
    resetData: (dispatch: Dispatch) => void dispatch({ type: `${name}/resetData` }),
  }
}
