import type { Store } from '@reduxjs/toolkit'
import { scopedStore } from '@/core/store/drafts'
import type { AppState } from '@/core/store/state'
import { scopeOf } from './flows'
import { navigationRef } from './RootNavigation'

/** What the screen in front sees. */
export function stateInFront(store: Store<AppState>) {
  const { routes } = navigationRef.getRootState() ?? { routes: [] }
  return scopedStore(store, scopeOf({ routes }, routes.at(-1)?.key ?? '')).getState()
}
