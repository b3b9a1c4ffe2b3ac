import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit'

/** The state of the store. Each slice adds its own part where it is declared. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface AppState {}

/** The slices that belong to no feature. */
export type GroundSlice = 'user' | 'settings' | 'records' | 'drafts' | 'backgroundUpload'

export type AppDispatch = ThunkDispatch<AppState, undefined, UnknownAction>

/** An asynchronous function for the store to run. `getState` always returns the latest state. */
export type AppThunk<Result = void> = (dispatch: AppDispatch, getState: () => AppState) => Promise<Result>
