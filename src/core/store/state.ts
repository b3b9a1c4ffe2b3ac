import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit'

/** The state of the store. Each slice adds its own part where it is declared. */
export interface AppState {
  /** All that is on the screen. It gets another number when the app begins anew, for somebody else or for nobody. */
  window: { number: number }
}

/** The slices that belong to no feature. */
export type GroundSlice = 'user' | 'settings' | 'records' | 'drafts' | 'backgroundUpload' | 'window'

export type AppDispatch = ThunkDispatch<AppState, undefined, UnknownAction>

/** An asynchronous function for the store to run. `getState` always returns the latest state. */
export type AppThunk<Result = void> = (dispatch: AppDispatch, getState: () => AppState) => Promise<Result>
