import { createAction, createReducer, type Reducer, type Store, type UnknownAction } from '@reduxjs/toolkit'
import { isSame } from '../isSame'
import { ownerOf } from '../session/ownerOf'
import type { AppDispatch, AppState, AppThunk } from './state'

/*
 * A draft belongs to the form that is open, not to its kind. Each begun flow has values of its own for the slices that hold
 * its draft, and its screens get a store that shows those in the slices' place: `state.dealForm` is the deal of the screen
 * that asks, in its thunks too, whatever is edited above or below it.
 */

type Slice = keyof AppState
type SliceState = object | null | undefined

/** The id of the flow whose draft a slice shows. All other slices are the same for everybody. */
export type Scope = { readonly [Name in Slice]?: string }

/** Each part holds the slices that have been written to. */
interface Draft {
  now: Partial<AppState>
  /** What there was before the person did anything. */
  start: Partial<AppState>
  /** Whoever began it. It may hold names and addresses, so nobody else ever sees it. */
  owner: string | undefined
}

declare module './state' {
  interface AppState {
    /** By the id of their flow. */
    drafts: Record<string, Draft>
  }
}

/** How the fields of a draft belong to each other. */
export interface Grouping<Name extends string = string> {
  /** Rows of fields that are chosen together: whoever has changed one of a row has decided on all of it. */
  together?: readonly (readonly Name[])[]
  /** Fields that hold several things, such as links, of which each is changed for itself. */
  apart?: readonly Name[]
}

interface Marked extends UnknownAction {
  meta?: { scope?: Scope; isStart?: boolean; news?: Grouping }
}

/** What the slices hold before anything has been written. */
let empty: Partial<AppState> = {}

const entriesOf = (scope: Scope) => Object.entries(scope) as [Slice, string][]

const fieldOf = (state: SliceState, name: string): unknown => Reflect.get(state ?? {}, name)

const personIn = (state: AppState) => ownerOf(state)?.user_id

function draftOf(state: AppState, id: string): Draft | undefined {
  const draft = state.drafts[id]
  const person = personIn(state)
  return draft?.owner && person && draft.owner !== person ? undefined : draft
}

/** While a login is missing, the screens go on with their person. */
function withOwner(state: AppState): AppState {
  const { user } = state
  return user.paused ? { ...state, user: { ...user, userData: user.paused } } : state
}

function viewOf(state: AppState, scope: Scope): AppState {
  const own = entriesOf(scope).map(([slice, id]) => [slice, draftOf(state, id)?.now[slice] ?? empty[slice]])
  return { ...state, ...Object.fromEntries(own) }
}

/** The fields that the person has changed. */
const changedIn = (now: SliceState, start: SliceState) =>
  Object.keys(now ?? {}).filter((name) => !isSame(fieldOf(now, name), fieldOf(start, name)))

/** The start after a form has filled in `next`. What the person had changed by then stays a change. */
function startAfter(start: SliceState, before: SliceState, next: SliceState) {
  const filled = Object.entries(next ?? {}).filter(([name]) => isSame(fieldOf(before, name), fieldOf(start, name)))
  return { ...start, ...Object.fromEntries(filled) }
}

/** What has changed elsewhere since an edit began, `next`, comes under what the person has changed in it. */
function takeNews(now: SliceState, start: SliceState, next: SliceState, { together = [], apart = [] }: Grouping) {
  const changed = changedIn(now, start)
  const own = [...changed, ...together.filter((row) => row.some((name) => changed.includes(name))).flat()]
  const after: Record<'now' | 'start', Record<string, unknown>> = { now: { ...next }, start: { ...next } }
  for (const name of own) {
    after.now[name] = fieldOf(now, name)
    // The edit is about to be sent. If its answer gets lost, nobody knows what is stored: changed back, it still is a change.
    delete after.start[name]
  }
  for (const name of apart) {
    const [mine, begun, latest] = [now, start, next].map((state) => fieldOf(state, name) as SliceState)
    const inner = takeNews(mine, begun, latest, {})
    after.now[name] = inner.now
    after.start[name] = inner.start
  }
  return after
}

/** The `draft` of an edit that has been left since, which began with `begun`, with what has changed elsewhere. */
export const withNews = <Draft extends object>(
  draft: Draft,
  begun: Partial<Draft>,
  latest: Draft,
  grouping: Grouping<keyof Draft & string>,
) => takeNews(draft, begun, latest, grouping).now as Draft

/** Lets an action that comes from a flow change that flow's draft, and not what others see in the same slices. */
export function keepDrafts(reduce: Reducer<AppState>): Reducer<AppState> {
  empty = reduce(undefined, { type: 'drafts/empty' })
  return (state, action: Marked) => {
    const { scope, isStart, news } = action.meta ?? {}
    // Without a draft, nobody knows what a person has changed.
    if (state && !scope && news) return state
    if (!state || !scope) return reduce(state, action)

    const view = viewOf(state, scope)
    const next = reduce(view, action)
    const others = { ...next, drafts: { ...next.drafts } }
    for (const [slice, id] of entriesOf(scope)) {
      Object.assign(others, { [slice]: state[slice] })
      // An action that drops the draft must not write it anew.
      if (next[slice] === view[slice]) continue
      const draft = draftOf(others, id)
      const start = draft?.start[slice] ?? empty[slice]
      const filled = { now: next[slice], start: isStart ? startAfter(start, view[slice], next[slice]) : start }
      const after = news ? takeNews(view[slice], start, next[slice], news) : filled
      others.drafts[id] = {
        owner: draft?.owner ?? personIn(others),
        now: { ...draft?.now, [slice]: after.now },
        start: { ...draft?.start, [slice]: after.start },
      }
    }
    return others
  }
}

/** Marks what a form fills in by itself: nobody is asked about losing that. */
export const asStart = <Action extends UnknownAction>(action: Action): Action => ({
  ...action,
  meta: { ...(action as Marked).meta, isStart: true },
})

/**
 * Marks a record as it is by now, in the draft of its edit, which is about to be sent: another device may have changed it
 * meanwhile. What this person has changed stays, with what belongs to it.
 */
export const asNews = <Action extends UnknownAction>(action: Action, news: Grouping = {}): Action => ({
  ...action,
  meta: { news },
})

/** Whether a person has changed anything since the flow began. */
export function hasChanged(state: AppState, id: string): boolean {
  const { now = {}, start = {} } = draftOf(state, id) ?? {}
  return (Object.keys(now) as Slice[]).some((slice) => {
    const before = start[slice] ?? empty[slice]
    return now[slice] !== before && changedIn(now[slice], before).length > 0
  })
}

type AnyStore = Pick<Store<AppState>, 'getState'> & { dispatch: AppDispatch }

function scoped({ getState, dispatch }: AnyStore, scope: Scope, form?: string): AnyStore {
  let state: AppState | undefined
  let view: AppState
  const own: AnyStore = {
    getState() {
      const latest = getState()
      if (latest !== state) {
        view = viewOf(withOwner(latest), scope)
        if (form) view.window = { ...view.window, form }
      }
      state = latest
      return view
    },
    dispatch: ((action: Marked | AppThunk<unknown>) => {
      if (typeof action === 'function') return action(own.dispatch, own.getState)
      const all = { ...scope, ...action.meta?.scope }
      return dispatch(entriesOf(all).length ? { ...action, meta: { ...action.meta, scope: all } } : action)
    }) as AppDispatch,
  }
  return own
}

/** The store as a screen sees it, with the drafts of its flow, and the name of its `form`. */
export const scopedStore = (store: Store<AppState>, scope: Scope, form?: string): Store<AppState> => ({
  ...store,
  ...(scoped(store as unknown as AnyStore, scope, form) as object),
})

/** Runs a thunk on the draft of another flow, which may still have to open. */
export const within =
  <Result>(scope: Scope, thunk: AppThunk<Result>): AppThunk<Result> =>
  (dispatch, getState) => {
    const own = scoped({ dispatch, getState }, scope)
    return thunk(own.dispatch, own.getState)
  }

export const dropDrafts = createAction<string[]>('drafts/drop')

export const draftsReducer = createReducer<AppState['drafts']>({}, (builder) =>
  builder.addCase(dropDrafts, (drafts, { payload: ids }) => {
    for (const id of ids) delete drafts[id]
  }),
)
