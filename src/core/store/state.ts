import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit'

/** The state of the store. Each slice adds its own part where it is declared. */
export interface AppState {
  window: Form & {
    /** All that is on the screen gets another one when the app begins anew, for somebody else or for nobody. */
    number: number
  }
}

/** The form that asks: the one to which the screen of this store belongs, with all its steps. */
export interface Form {
  /** Names it. */
  form?: string
  /** Names its draft. */
  draft?: string
  /** The community in which it was begun. What it adds is for the members, if that is free. */
  begunIn?: string
}

/** The slices that belong to no feature. */
export type GroundSlice = 'user' | 'settings' | 'records' | 'drafts' | 'backgroundUpload' | 'window'

export type AppDispatch = ThunkDispatch<AppState, undefined, UnknownAction>

/** An asynchronous function for the store to run. `getState` always returns the latest state. */
export type AppThunk<Result = void> = (dispatch: AppDispatch, getState: () => AppState) => Promise<Result>
