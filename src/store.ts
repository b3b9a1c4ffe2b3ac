import { combineReducers, configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit'
import { persistReducer, persistStore, type PersistConfig } from 'redux-persist'
import { apiMiddleware } from './core/apiMiddleware'
import { client } from './core/client'
import { detailRecordsReducer } from './core/detailRecords'
import { settingsReducer } from './core/settingsSlice'
import type { AppDispatch, AppState } from './core/state'
import { userReducer } from './core/userSlice'
import { features } from './features'
import { savedState } from './platform/savedState'
import { backgroundUploadReducer } from './toolkit/upload/backgroundUpload'

const reducers = {
  user: userReducer,
  settings: settingsReducer,
  detailRecords: detailRecordsReducer,
  backgroundUpload: backgroundUploadReducer,
  ...Object.assign({}, ...features.map(({ slices }) => slices)),
} as { [Slice in keyof AppState]: Reducer<AppState[Slice]> }

const combined = combineReducers(reducers) as unknown as Reducer<AppState>

/** Slices that hold nothing of a person, or forget it by themselves. */
const kept = new Set(['user', 'settings', 'offlineSettings', 'help', 'categoryList', 'locationList'])

/** Whoever logs out, or logs in after someone else, starts afresh. A guest who logs in loses nothing. */
function root(state: AppState | undefined, action: UnknownAction): AppState {
  const next = combined(state, action)
  const before = state?.user.userData?.user_id
  if (!before || before === next.user.userData?.user_id) return next
  const remaining = Object.fromEntries(Object.entries(next).filter(([slice]) => kept.has(slice)))
  return combined(remaining as unknown as AppState, { type: 'SESSION_ENDED' })
}

const saved: PersistConfig<AppState> = {
  key: 'root',
  storage: savedState as unknown as PersistConfig<AppState>['storage'],
  whitelist: ['user', 'offlineSettings', 'onDemandDelivery'],
  // The storage takes records as they are: it puts parts of them into different places.
  serialize: false,
  deserialize: false,
} as PersistConfig<AppState>

export function createStore() {
  const store = configureStore({
    reducer: persistReducer(saved, root),
    // Actions carry what people type, passwords too: a release shows them to no browser extension.
    devTools: process.env.NODE_ENV === 'development',
    // Forms hold files and requests hold their own actions, so the store's development checks would only cry wolf.
    middleware: (chain) => chain({ serializableCheck: false, immutableCheck: false }).concat(apiMiddleware),
  })
  client.currentUser = () => store.getState().user.userData
  return { store: { ...store, dispatch: store.dispatch as AppDispatch }, persistor: persistStore(store) }
}
