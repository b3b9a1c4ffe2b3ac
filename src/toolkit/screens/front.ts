import { useSyncExternalStore } from 'react'

/** The screens that have been in front, in the order in which they opened, by the key of their route. */
const opened: string[] = []
const watchers = new Set<() => void>()

let readFront: () => string | undefined = () => undefined

/** The key of the route in front. */
export const frontKey = () => readFront() ?? ''

function look() {
  const front = frontKey()
  if (!opened.includes(front)) opened.push(front)
  return opened.indexOf(front)
}

/** For the navigator: how to find the screen in front. Call what this returns whenever it may be another one. */
export function followFront(read: typeof readFront) {
  readFront = read
  return () => watchers.forEach((watcher) => watcher())
}

/** The present, for `useIsBack`. */
export function thisMoment() {
  look()
  return opened.length - 1
}

/** Whether no screen is in front that has opened since that moment: whatever covered the app then belongs to older ones. */
export const useIsBack = (moment: number) =>
  useSyncExternalStore(
    (watcher) => {
      watchers.add(watcher)
      return () => void watchers.delete(watcher)
    },
    () => look() <= moment,
  )
