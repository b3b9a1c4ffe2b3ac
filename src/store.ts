import { combineReducers, configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit'
import { persistReducer, persistStore, REHYDRATE } from 'redux-persist'
import { connectClient } from './core/api/client'
import { sessionBegan, sessionEnded, startAnew } from './core/session/session'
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
}

const combined = combineReducers<Reducers>(Object.assign({}, ground, ...features.map(({ slices }) => slices)))

/** What there is before anything has loaded. */
const start = combined(undefined, { type: 'start' })

/** Slices that hold no personal data, or see to it themselves. */
const kept = new Set<keyof AppState>([
  'user',
  'settings',
  'drafts',
  'backgroundUpload',
  'offlineSettings',
  'premiumPlan',
  'help',
  'categoryList',
  'locationList',
])

/** Resets the store after a logout or a change of user. A guest who logs in keeps everything. */
function root(state: AppState | undefined, action: UnknownAction): AppState {
  if (state && startAnew.match(action)) return withoutLoaded(state)
  const next = combined(state, action)
  const [before, now] = [state, next].map((one) => one?.user.userData?.user_id)
  if (before === now) return next
  const rest = before ? withoutPersonal(next, before) : next
  return now ? combined(rest, sessionBegan(now)) : rest
}

function withoutPersonal(next: AppState, user_id: string) {
  const remaining = Object.fromEntries(Object.entries(next).filter(([slice]) => kept.has(slice as keyof AppState)))
  return combined(remaining, sessionEnded(user_id))
}

function withoutLoaded({ user, onDemandDelivery, drafts, backgroundUpload }: AppState): AppState {
  return { ...start, ...restoreSaved({ user, onDemandDelivery }, start), drafts, backgroundUpload }
}

const saved = {
  key: 'root',
  storage: savedState,
  whitelist: ['user', 'offlineSettings', 'onDemandDelivery'],
  // The storage gets the state as an object, because it keeps the access token apart from the rest.
  serialize: false,
  deserialize: false,
  stateReconciler: (kept: Partial<AppState>, _: AppState, state: AppState) => ({
    ...state,
    ...restoreSaved(kept, start),
  }),
}

export function createStore() {
  const store = configureStore({
    reducer: persistReducer(saved, keepDrafts(root)),
    // Actions contain what people type, passwords included, so a release must not expose them to browser extensions.
    devTools: process.env.NODE_ENV === 'development',
    // Forms carry files, which these development checks would report.
    middleware: (chain) => chain({ serializableCheck: false, immutableCheck: false }),
  })
  fillSlots(features.map(({ slots = {} }) => slots))
  connectClient(store, ({ user }) => user.userData)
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
