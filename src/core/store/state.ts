import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit'

/** The state of the store. Each slice adds its own part where it is declared. */
export interface AppState {
  window: {
    /** All that is on the screen gets another one when the app begins anew, for somebody else or for nobody. */
    number: number
    /** Names the form that asks: the one to which the screen of this store belongs, with all its steps. */
    form?: string
    /** Names the draft of that form. */
    draft?: string
    /** The community in which that form was begun. What it adds is for that alone at first. */
    begunIn?: string
  }
}

/** The slices that belong to no feature. */
export type GroundSlice = 'user' | 'settings' | 'records' | 'drafts' | 'backgroundUpload' | 'window'

export type AppDispatch = ThunkDispatch<AppState, undefined, UnknownAction>

/** An asynchronous function for the store to run. `getState` always returns the latest state. */
export type AppThunk<Result = void> = (dispatch: AppDispatch, getState: () => AppState) => Promise<Result>
