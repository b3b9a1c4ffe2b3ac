import { useSyncExternalStore } from 'react'

interface Screens {
  /** The key of the route in front. */
  front: () => string | undefined
  isOpen: (key: string) => boolean
}

let screens: Screens = { front: () => undefined, isOpen: () => false }
const watchers = new Set<() => void>()

export const frontKey = () => screens.front() ?? ''

/** For the navigator: how to find the screens. Call what this returns whenever they have changed. */
export function followScreens(read: Screens) {
  screens = read
  return () => watchers.forEach((watcher) => watcher())
}

/** Where the screen is by now above which something came that covers the app. */
export const usePlaceOf = (key: string) =>
  useSyncExternalStore(
    (watcher) => {
      watchers.add(watcher)
      return () => void watchers.delete(watcher)
    },
    () => (frontKey() === key ? 'front' : screens.isOpen(key) ? 'covered' : 'closed'),
  )
