import { createAction, isAnyOf, type ActionReducerMapBuilder, type PayloadActionCreator } from '@reduxjs/toolkit'
import type { ResponseEnvelope } from '../types'
import type { Outcome } from './answer'
import type { AnswerOf, ApiPath, Arguments, Fields, FieldsOf, Manner, Reading } from './types'

/** Options sent along with a request and passed on to the reducers. */
interface NavParams {
  /** The API version of an older product. */
  phase?: string
  [name: string]: unknown
}

export interface ApiResultPayload<Data = unknown, Sent = unknown> {
  res: ResponseEnvelope<Data>
  param: Sent
  navParams: NavParams
}

export interface ApiCallOptions extends Manner {
  /** Aborts the request when the user leaves the list it is for. */
  cancelable?: boolean
  /**
   * Each answer adds to the slice, as that of a write does. Otherwise an answer is taken to replace the one before, and
   * stays out of the slice once a newer request has overtaken it. Its caller gets the outcome either way.
   */
  cumulative?: boolean
}

interface CallDescription extends ApiCallOptions, Reading<never, unknown> {
  label: string
  path: string
}

// The store's dispatch accepts a type here, but not an interface.
export type ApiAction<Data = unknown> = {
  type: 'API'
  payload: { call: CallDescription; param: Fields; navParams: NavParams }
  /** Never set. It tells `dispatch` the type of the outcome. */
  answer?: Data
}

/** Resolves with the outcome of the call after the slices have been updated. */
export type DispatchApi = <Data>(action: ApiAction<Data>) => Promise<Outcome<Data>>

export interface ApiCall<Path extends ApiPath> {
  (...sent: Arguments<Path, [navParams?: NavParams]>): ApiAction<AnswerOf<Path>>
  label: string
  /** Dispatched for every outcome that hasn't been overtaken. `res.status` is false after a refusal or a failure. */
  success: PayloadActionCreator<ApiResultPayload<AnswerOf<Path>, FieldsOf<Path>>>
}

export const successOf = <Data, Sent>(label: string) => createAction<ApiResultPayload<Data, Sent>>(`${label}_SUCCESS`)

/** Declares a request whose answer is kept in the store. Its action types are derived from the label. */
export function apiCall<Path extends ApiPath>(
  label: string,
  path: Path,
  options: ApiCallOptions & Reading<AnswerOf<Path>> = {},
): ApiCall<Path> {
  const call = { ...options, label, path }
  const create = (...[param = {}, navParams = {}]: Arguments<Path, [navParams?: NavParams]>) => ({
    type: 'API' as const,
    payload: { call, param: param as Fields, navParams },
  })
  return Object.assign(create, { label, success: successOf<AnswerOf<Path>, FieldsOf<Path>>(label) })
}

export const apiStart = createAction<string>('API_START')
/** Dispatched when the newest request of a call ends. */
export const apiEnd = createAction<string>('API_END')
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
