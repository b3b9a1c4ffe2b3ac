import { useSyncExternalStore } from 'react'
import { AccessibilityInfo } from 'react-native'

let isReduced = false
const watchers = new Set<() => void>()

function keep(answer: boolean) {
  isReduced = answer
  watchers.forEach((watcher) => watcher())
}
void AccessibilityInfo.isReduceMotionEnabled().then(keep)
AccessibilityInfo.addEventListener('reduceMotionChanged', keep)

function subscribe(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

/** Whether the device is set to reduce motion. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, () => isReduced)
