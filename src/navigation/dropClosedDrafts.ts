import type { Store } from '@reduxjs/toolkit'
import { dropDrafts } from '@/core/store/drafts'
import type { AppState } from '@/core/store/state'
import { passingDrafts } from './flows'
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
