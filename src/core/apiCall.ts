import { createAction, isAnyOf, type ActionReducerMapBuilder, type PayloadActionCreator } from '@reduxjs/toolkit'
import type { Outcome } from './answer'
import type { Fields } from './fields'
import type { ResponseEnvelope } from './types'

/** What a request is sent with beside its fields; the reducers get it back. */
export interface NavParams {
  /** API version of an older product's server side. */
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
  /** A list read that a change of tab may drop. */
  cancelable?: boolean
}

interface CallDescription<Data> extends ApiCallOptions {
  label: string
  url: string
  /** Every outcome but a lost one: refusals, failures and being offline come with a false status. */
  success: PayloadActionCreator<ApiResultPayload<Data>>
  /** The server forbade the call. */
  failure: PayloadActionCreator<{ status?: number }>
}

// A type, not an interface: the store's dispatch takes it only so.
export type ApiAction<Data = unknown> = {
  type: 'API'
  payload: { call: CallDescription<Data>; param: Fields; navParams: NavParams }
}

/** Dispatching a call gives its outcome, once the slices hold it. */
export type DispatchApi = <Data>(action: ApiAction<Data>) => Promise<Outcome<Data>>

export interface ApiCall<Data> extends Required<Pick<CallDescription<Data>, 'label' | 'success' | 'failure'>> {
  (param?: Fields, navParams?: NavParams): ApiAction<Data>
}

/** A request whose answer the store keeps; its action types follow from the label. */
export function apiCall<Data>(label: string, url: string, options: ApiCallOptions = {}): ApiCall<Data> {
  const call: CallDescription<Data> = {
    ...options,
    label,
    url,
    success: createAction<ApiResultPayload<Data>>(`${label}_SUCCESS`),
    failure: createAction<{ status?: number }>(`${label}_FAILURE`),
  }
  const create = (param: Fields = {}, navParams: NavParams = {}): ApiAction<Data> => ({
    type: 'API',
    payload: { call, param, navParams },
  })
  return Object.assign(create, { label, success: call.success, failure: call.failure })
}

export const apiStart = createAction<string>('API_START')
export const apiEnd = createAction<string>('API_END')
export const apiError = createAction<{ reason: string; status?: number }>('API_ERROR')
/** Drops the list reads in flight, when the list they are for is left. */
export const apiCancelAll = createAction('API_CANCEL_ALL')

type AnyCall = { label: string }

/** Keeps each flag true while one of its calls is under way. Put it after the `addCase` lines. */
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
