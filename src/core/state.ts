import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit'
import type { DispatchApi } from './apiCall'

/** Everything the store keeps. Each slice adds itself where it is declared, so that no feature knows another's. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface AppState {}

export type AppDispatch = DispatchApi & ThunkDispatch<AppState, undefined, UnknownAction>

/** Work that is dispatched: it sees the store as it is at each moment, not as it was when the work began. */
export type AppThunk<Result = void> = (dispatch: AppDispatch, getState: () => AppState) => Promise<Result>
