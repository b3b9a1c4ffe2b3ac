import { createAction, isAnyOf, type ActionReducerMapBuilder, type PayloadActionCreator } from '@reduxjs/toolkit'
import type { ResponseEnvelope } from '../types'
import type { Outcome } from './answer'
import type { AnswerOf, ApiPath, Arguments, Fields } from './types'

/** Options sent along with a request and passed on to the reducers. */
export interface NavParams {
  /** The API version of an older product. */
  phase?: string
  [name: string]: unknown
}

export interface ApiResultPayload<Data = unknown> {
  res: ResponseEnvelope<Data>
  param: Fields
  navParams: NavParams
}

export interface ApiCallOptions {
  method?: 'GET' | 'POST' | 'DELETE'
  /** Aborts the request when the user leaves the list it is for. */
  cancelable?: boolean
}

interface CallDescription<Data> extends ApiCallOptions {
  label: string
  url: string
  /** Dispatched for every outcome. `res.status` is false after a refusal, a failure or when offline. */
  success: PayloadActionCreator<ApiResultPayload<Data>>
  /** Dispatched as well when the server answers 403. */
  failure: PayloadActionCreator<{ status?: number }>
}

// The store's dispatch accepts a type here, but not an interface.
export type ApiAction<Data = unknown> = {
  type: 'API'
  payload: { call: CallDescription<Data>; param: Fields; navParams: NavParams }
}

/** Resolves with the outcome of the call after the slices have been updated. */
export type DispatchApi = <Data>(action: ApiAction<Data>) => Promise<Outcome<Data>>

export interface ApiCall<Path extends ApiPath> extends Pick<
  CallDescription<AnswerOf<Path>>,
  'label' | 'success' | 'failure'
> {
  (...sent: Arguments<Path, [navParams?: NavParams]>): ApiAction<AnswerOf<Path>>
}

/** Declares a request whose answer is kept in the store. Its action types are derived from the label. */
export function apiCall<Path extends ApiPath>(label: string, url: Path, options: ApiCallOptions = {}): ApiCall<Path> {
  type Data = AnswerOf<Path>
  const call: CallDescription<Data> = {
    ...options,
    label,
    url,
    success: createAction<ApiResultPayload<Data>>(`${label}_SUCCESS`),
    failure: createAction<{ status?: number }>(`${label}_FAILURE`),
  }
  const create = (...[param = {}, navParams = {}]: Arguments<Path, [navParams?: NavParams]>): ApiAction<Data> => ({
    type: 'API',
    payload: { call, param: param as Fields, navParams },
  })
  return Object.assign(create, { label, success: call.success, failure: call.failure })
}

export const apiStart = createAction<string>('API_START')
export const apiEnd = createAction<string>('API_END')
export const apiError = createAction<{ reason: string; status?: number }>('API_ERROR')
/** Aborts all pending requests that are `cancelable`. */
export const apiCancelAll = createAction('API_CANCEL_ALL')

type AnyCall = { label: string }

/** Sets each flag when one of its calls starts and clears it when one ends. Must come after the `addCase` lines. */
export function trackLoading<State>(
  builder: ActionReducerMapBuilder<State>,
  flags: { [Flag in keyof State]?: State[Flag] extends boolean ? AnyCall | AnyCall[] : never },
): void {
  const flagOf = new Map<string, keyof State>()
  for (const flag in flags) {
    const calls = flags[flag] as AnyCall | AnyCall[]
    for (const { label } of Array.isArray(calls) ? calls : [calls]) flagOf.set(label, flag)
  }
  builder.addMatcher(isAnyOf(apiStart, apiEnd), (state, action) => {
    const flag = flagOf.get(action.payload)
    if (flag !== undefined) Object.assign(state as object, { [flag]: apiStart.match(action) })
  })
}
