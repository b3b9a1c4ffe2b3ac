import { createAction, createReducer, type Reducer, type Store, type UnknownAction } from '@reduxjs/toolkit'
import { isSame } from '../isSame'
import { ownerOf } from '../session/ownerOf'
import type { AppDispatch, AppState, AppThunk, Form } from './state'

/*
 * A draft belongs to the form that is open, not to its kind. Each begun flow has values of its own for the slices that hold
 * its draft, and its screens get a store that shows those in the slices' place: `state.dealForm` is the deal of the screen
 * that asks, in its thunks too, whatever is edited above or below it.
 */

type Slice = keyof AppState
type SliceState = object | null | undefined

/** The id of the flow whose draft a slice shows. All other slices are the same for everybody. */
export type Scope = { readonly [Name in Slice]?: string }

/** What is edited, as a whole or one of its parts. */
export interface Versions<Value> {
  /** What there was before the person did anything. */
  start: Value
  /** What an edit was last sent with. It may be stored, although its answer got lost. */
  sent: Value
  now: Value
}

interface Draft {
  /** Those that have been written to. */
  slices: { [Name in Slice]?: Versions<SliceState> }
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
  /** Lists whose entries are changed for themselves, by the field that tells them apart. Plain texts tell themselves apart. */
  lists?: { readonly [List in Name]?: string }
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
  const own = entriesOf(scope).map(([slice, id]) => [slice, draftOf(state, id)?.slices[slice]?.now ?? empty[slice]])
  return { ...state, ...Object.fromEntries(own) }
}

/** Changed back after it was sent, it still is a change. */
const isChanged = ({ start, sent, now }: Versions<unknown>) => !isSame(now, start) || !isSame(now, sent)

/** The same field of each version. */
const fieldIn = ({ start, sent, now }: Versions<SliceState>, name: string): Versions<unknown> => ({
  start: fieldOf(start, name),
  sent: fieldOf(sent, name),
  now: fieldOf(now, name),
})

/** The fields that the person has changed. */
const changedIn = (state: Versions<SliceState>) =>
  Object.keys(state.now ?? {}).filter((name) => isChanged(fieldIn(state, name)))

/** What has changed elsewhere since an edit began, `latest`, comes under what the person has changed in it. */
function mergeFields(mine: Versions<SliceState>, latest: SliceState, grouping: Grouping = {}): object {
  const { together = [], apart = [], lists = {} } = grouping
  // Whoever has done the same elsewhere, and then more, goes on from there.
  const changed = changedIn(mine).filter((name) => !isSame(fieldOf(mine.now, name), fieldOf(latest, name)))
  const own = [...changed, ...together.filter((row) => row.some((name) => changed.includes(name))).flat()]
  const merge = (name: string) => {
    const [field, theirs] = [fieldIn(mine, name), fieldOf(latest, name)]
    if (name in lists) return mergeEntries(field as Versions<Entries>, theirs as Entries, lists[name])
    return apart.includes(name) ? mergeFields(field as Versions<SliceState>, theirs as SliceState) : field.now
  }
  return { ...latest, ...Object.fromEntries(own.map((name) => [name, merge(name)])) }
}

type Entries = readonly unknown[] | undefined

function mergeEntries(mine: Versions<Entries>, latest: Entries = [], name = ''): unknown[] {
  const keyOf = (entry: unknown) => (name ? fieldOf(entry as SliceState, name) : entry)
  const find = (list: Entries, entry: unknown) => list?.find((other) => isSame(keyOf(other), keyOf(entry)))

  const own = (mine.now ?? []).flatMap((now) => {
    const [versions, theirs] = [{ start: find(mine.start, now), sent: find(mine.sent, now), now }, find(latest, now)]
    if (theirs === undefined) return isChanged(versions) ? [now] : []
    return [name ? mergeFields(versions as Versions<SliceState>, theirs as SliceState) : now]
  })
  const isNew = (entry: unknown) => [mine.start, mine.sent, mine.now].every((list) => find(list, entry) === undefined)
  return [...own, ...latest.filter(isNew)]
}

/** A `draft` that was left since it was sent, with what has changed elsewhere since it began. */
export const withNews = <Draft extends object>(
  mine: Versions<Draft>,
  latest: Draft,
  grouping: Grouping<keyof Draft & string>,
) => mergeFields(mine, latest, grouping) as Draft

/** What an action has made of a slice: `next`. */
function versionsAfter(before: Versions<SliceState>, next: SliceState, { isStart, news }: Marked['meta'] & object) {
  if (news) {
    const merged = mergeFields(before, next, news)
    return { start: next, sent: merged, now: merged }
  }
  if (!isStart) return { ...before, now: next }
  // What the person had changed by then stays a change.
  const changed = changedIn(before)
  const filled = Object.fromEntries(Object.entries(next ?? {}).filter(([name]) => !changed.includes(name)))
  return { start: { ...before.start, ...filled }, sent: { ...before.sent, ...filled }, now: next }
}

/** Lets an action that comes from a flow change that flow's draft, and not what others see in the same slices. */
export function keepDrafts(reduce: Reducer<AppState>): Reducer<AppState> {
  empty = reduce(undefined, { type: 'drafts/empty' })
  return (state, action: Marked) => {
    const { scope, news } = action.meta ?? {}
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
      const start = empty[slice]
      const before = draft?.slices[slice] ?? { start, sent: start, now: start }
      others.drafts[id] = {
        owner: draft?.owner ?? personIn(others),
        slices: { ...draft?.slices, [slice]: versionsAfter(before, next[slice], action.meta!) },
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
export const hasChanged = (state: AppState, id: string) =>
  Object.values(draftOf(state, id)?.slices ?? {}).some((versions) => changedIn(versions).length > 0)

type AnyStore = Pick<Store<AppState>, 'getState'> & { dispatch: AppDispatch }

function scoped({ getState, dispatch }: AnyStore, scope: Scope, form?: Form): AnyStore {
  let state: AppState | undefined
  let view: AppState
  const own: AnyStore = {
    getState() {
      const latest = getState()
      if (latest !== state) {
        view = viewOf(withOwner(latest), scope)
        view.window = { ...view.window, ...form }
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

/** The store as a screen sees it, with the drafts of its flow, and what is known of its `form`. */
export const scopedStore = (store: Store<AppState>, scope: Scope, form?: Form): Store<AppState> => ({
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

const settle = createAction<string>('drafts/settle')

/** For a form that has been saved, though it stays in place for what follows: nobody is asked about losing it any more. */
export const settleDraft = () => (dispatch: AppDispatch, getState: () => AppState) => {
  dispatch(settle(getState().window.draft ?? ''))
}

export const draftsReducer = createReducer<AppState['drafts']>({}, (builder) =>
  builder
    .addCase(dropDrafts, (drafts, { payload: ids }) => {
      for (const id of ids) delete drafts[id]
    })
    .addCase(settle, (drafts, { payload: id }) => {
      for (const versions of Object.values(drafts[id]?.slices ?? {})) versions.start = versions.sent = versions.now
    }),
)
