import type { Store } from '@reduxjs/toolkit'
import { dropDrafts, scopedStore } from '@/core/store/drafts'
import type { AppState } from '@/core/store/state'
import { passingDrafts, scopeOf } from './flows'
import { navigationRef } from './RootNavigation'

/** Until then, screens that are closing still show their draft, in milliseconds. */
const slidingAway = 1000

/** Drops each draft once the first screen of its flow has closed, however that was left. */
export function dropClosedDrafts(store: Store<AppState>) {
  let open: string[] = []
  return navigationRef.addListener('state', () => {
    const before = open
    open = passingDrafts(navigationRef.getRootState()?.routes ?? [])
    const closed = before.filter((id) => !open.includes(id))
    if (closed.length) setTimeout(() => store.dispatch(dropDrafts(closed)), slidingAway)
  })
}

/** What the screen in front sees. */
export function stateInFront(store: Store<AppState>) {
  const { routes } = navigationRef.getRootState() ?? { routes: [] }
  return scopedStore(store, scopeOf({ routes }, routes.at(-1)?.key ?? '')).getState()
}
