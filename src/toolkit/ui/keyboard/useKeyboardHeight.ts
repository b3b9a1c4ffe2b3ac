import { useSyncExternalStore } from 'react'
import { Dimensions, Keyboard, Platform } from 'react-native'
import { doneBarHeight } from './KeyboardDoneBar'

const isIos = Platform.OS === 'ios'

let covered = 0
const watchers = new Set<() => void>()

function cover(height: number) {
  covered = height && height + doneBarHeight
  watchers.forEach((watcher) => watcher())
}

// iOS tells beforehand, so that nothing is hidden while the keyboard comes. Android's height lacks the system's own buttons,
// which lie below the keys. It has none where the keyboard covers only the app that shares the screen.
Keyboard.addListener(isIos ? 'keyboardWillShow' : 'keyboardDidShow', ({ endCoordinates: { height, screenY } }) =>
  cover(isIos ? height : height > 0 ? Dimensions.get('screen').height - screenY : 0),
)
Keyboard.addListener(isIos ? 'keyboardWillHide' : 'keyboardDidHide', () => cover(0))

function watch(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

/** How much of the screen an open keyboard takes with its bar, from the lower edge up. */
export const useKeyboardHeight = () => useSyncExternalStore(watch, () => covered)
