import { combineReducers, configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit'
import { persistReducer, persistStore, REHYDRATE } from 'redux-persist'
import { connectClient } from './core/api/client'
import { ownerOf } from './core/session/ownerOf'
import { endSession, sessionBegan, sessionEnded, startAnew } from './core/session/session'
import { settingsReducer } from './core/session/settingsSlice'
import { userReducer } from './core/session/userSlice'
import { fillSlots } from './core/slots'
import { draftsReducer, keepDrafts } from './core/store/drafts'
import { recordsReducer } from './core/store/recordsSlice'
import { restoreSaved } from './core/store/restoreSaved'
import type { AppDispatch, AppState, GroundSlice } from './core/store/state'
import { features } from './features'
import { savedState } from './platform/savedState'
import { backgroundUploadReducer } from './toolkit/upload/backgroundUpload'

type Reducers = { [Slice in keyof AppState]: Reducer<AppState[Slice]> }

const ground: Pick<Reducers, GroundSlice> = {
  user: userReducer,
  settings: settingsReducer,
  records: recordsReducer,
  drafts: draftsReducer,
  backgroundUpload: backgroundUploadReducer,
  window: (state = { number: 0 }) => state,
}

const combined = combineReducers<Reducers>(Object.assign({}, ground, ...features.map(({ slices }) => slices)))

/** What there is before anything has loaded. */
const start = combined(undefined, { type: 'start' })

const saved = {
  key: 'root',
  storage: savedState,
  whitelist: ['user', 'offlineSettings', 'onDemandDelivery'],
  // By itself, it gives up on a slow phone after five seconds, and saves an empty state in the place of the one that is coming.
  timeout: 0,
  // The storage gets the state as an object, because it keeps the access token apart from the rest.
  serialize: false,
  deserialize: false,
  stateReconciler: (kept: Partial<AppState>, _: AppState, state: AppState) => ({
    ...state,
    ...restoreSaved(kept, start),
  }),
}

const reduce = persistReducer(saved, keepDrafts(combined))

/** Slices that hold nothing of a person, or see to it themselves. */
const kept: (keyof AppState)[] = [
  'user',
  'settings',
  'backgroundUpload',
  'offlineSettings',
  'premiumPlan',
  'help',
  'categoryList',
]
const { ...personal } = start
for (const slice of kept) delete (personal as Partial<AppState>)[slice]

/**
 * A device belongs to one person at a time. While a login is missing, all stays as it is and waits for them; and a guest who
 * logs in keeps everything. After a logout, or for anybody else, the app begins anew, with nothing of them in the store or on
 * a screen.
 */
function root(state: ReturnType<typeof reduce> | undefined, action: UnknownAction) {
  if (state && startAnew.match(action)) return { ...state, ...withoutLoaded(state) }
  let next = reduce(state, action)
  if (!state) return next
  const owner = ownerOf(state)?.user_id
  const isLeft = owner !== undefined && ownerOf(next)?.user_id !== owner
  // Another tab may bring what the next person has begun there, together with their login.
  if (isLeft || endSession.match(action))
    next = reduce({ ...state, ...personal, window: { number: state.window.number + 1 } }, action)

  const [before, now] = [state, next].map(({ user }) => user.userData?.user_id)
  if (before === now) return next
  if (before) next = reduce(next, sessionEnded(before))
  return now ? reduce(next, sessionBegan(now)) : next
}

function withoutLoaded(state: AppState): AppState {
  const { user, offlineSettings, onDemandDelivery, drafts, backgroundUpload, window } = state
  const usable = restoreSaved({ user, offlineSettings, onDemandDelivery }, start)
  return { ...start, ...usable, drafts, backgroundUpload, window }
}

export function createStore() {
  const store = configureStore({
    reducer: root,
    // Actions contain what people type, passwords included, so a release must not expose them to browser extensions.
    devTools: process.env.NODE_ENV === 'development',
    // Forms carry files, which these development checks would report.
    middleware: (chain) => chain({ serializableCheck: false, immutableCheck: false }),
  })
  fillSlots(features.map(({ slots = {} }) => slots))
  connectClient(store)
  const restored = new Promise<void>((resolve) => persistStore(store, null, resolve))
  savedState.onSavedElsewhere((state) => {
    const isNews = ([slice, value]: [string, unknown]) =>
      JSON.stringify(value) !== JSON.stringify(store.getState()[slice as keyof AppState])
    const news = Object.entries(state).filter(isNews)
    // What is taken over is saved again, so tabs that agree have to leave it at that.
    if (news.length) store.dispatch({ type: REHYDRATE, key: saved.key, payload: Object.fromEntries(news) })
  })
  return { store: { ...store, dispatch: store.dispatch as AppDispatch }, restored }
}
